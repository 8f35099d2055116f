import { observer } from 'mobx-react-lite';
import { t } from '@/i18n/I18nManager';
import { inBackground } from '@/shell/base/background';
import { settings } from '@/shell/settings/settings';
import type { PhotoStage } from './checks';
import { quantityRow, signCodeRow, textRow, timeRow } from './formRows';
import type { NodeHost } from './NodeHost';
import { NodeImageView } from './NodeImageView';
import { NodeSheet, showSheet } from './NodeSheet';
import { SheetRows } from './SheetRows';
import { SignAgainForm } from './SignAgainForm';

interface Props {
  form: SignAgainForm;
}

export function openSignAgain(host: NodeHost) {
  inBackground(SignAgainForm.of(host), (form) => {
    form.records.load();
    showSheet(host, <SignAgainSheet form={form} />, undefined, () => form.close());
  });
}

const SignAgainSheet = observer(({ form }: Props) => (
  <NodeSheet
    host={form.host}
    missing={form.records.missing}
    refusal={form.refusal && t('AgainModal.row523' /* 拒绝原因： */) + form.refusal}
    buttons={[{ text: t('AgainModal.row530' /* 重新签收 */), onClick: () => form.submit() }]}
  >
    <Photos form={form} stage="loadable" title={t('AgainModal.row505' /* 上传装货现场图片 */)} />
    <Photos form={form} stage="onRoad" title={t('AgainModal.row488' /* 上传装车凭证图片 */)} />
    <LoadingRows form={form} />
    <Photos form={form} stage="arrived" title={t('AgainModal.row513' /* 上传到站现场图片 */)} />
    <Photos form={form} stage="acceptance" title={t('AgainModal.row496' /* 上传签收凭证图片 */)} />
    <SigningRows form={form} />
  </NodeSheet>
));

const Photos = observer(({ form, stage, title }: Props & { stage: PhotoStage; title: string }) => {
  const rule = form.photoRuleOf(stage);
  return rule ? <NodeImageView title={title} photos={form.photos[stage]} rule={rule} /> : null;
});

const LoadingRows = observer(({ form }: Props) => {
  const { addWeight, addTime, driverDeliveryTime, loadRemark } = form.values;
  const loaded = timeRow(
    'addTime',
    ['labels.loadingTime' /* 装车时间 */, 'labels.chooseLoadingTime' /* 请选择装车时间 */],
    addTime,
    's',
  );
  const left = timeRow(
    'driverDeliveryTime',
    ['AgainModal.row235' /* 出厂时间 */, 'AgainModal.row241' /* 请选择出厂时间 */],
    driverDeliveryTime,
    'mi',
  );
  return (
    <SheetRows
      rows={[
        quantityRow(
          'addWeight',
          ['AgainModal.row220' /* 装车数量 */, 'AgainModal.row223' /* 请输入装车数量 */],
          addWeight,
          form.host.waybill,
        ),
        { ...loaded, hideRow: !settings.ReSignModifyTime },
        { ...left, hideRow: !form.isShowDeliveryTime },
        textRow(
          'loadRemark',
          ['AgainModal.row248' /* 备注（选填） */, 'AgainModal.row251' /* 请输入备注 */],
          loadRemark,
        ),
      ]}
      onChange={(name, text) => form.change(name, text)}
    />
  );
});

const SigningRows = observer(({ form }: Props) => {
  const { signCode, removeTime, removeWeight, xieRemark } = form.values;
  const signed = timeRow(
    'removeTime',
    ['labels.signTime' /* 签收时间 */, 'labels.chooseSignTime' /* 请选择签收时间 */],
    removeTime,
    's',
  );
  return (
    <SheetRows
      rows={[
        {
          ...signCodeRow(['AgainModal.row267' /* 签收单号 */, 'AgainModal.row270' /* 请输入签收单号 */], signCode),
          hideRow: !settings.isShowSignCode,
        },
        { ...signed, hideRow: !settings.ReSignModifyTime },
        quantityRow(
          'removeWeight',
          ['AgainModal.row280' /* 卸车数量 */, 'AgainModal.row283' /* 请输入卸车数量 */],
          removeWeight,
          form.host.waybill,
        ),
        textRow('xieRemark', ['AgainModal.row296' /* 备注（选填） */, 'AgainModal.row299' /* 请输入备注 */], xieRemark),
      ]}
      onChange={(name, text) => form.change(name, text)}
    />
  );
});
