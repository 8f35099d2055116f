import { observer } from 'mobx-react-lite';
import { ContractCard } from '@/components/waybill/ContractCard';
import type { TickStatus } from '@/components/waybill/documentTick';
import { EtcNoticeCard } from '@/components/waybill/EtcNoticeCard';
import { t } from '@/i18n/I18nManager';
import testIds from '@/model/testIds.json';
import { inBackground } from '@/shell/base/background';
import { nodeText } from '@/stores/waybill/nodes';
import { quantityRow, textRow, timeRow } from './formRows';
import { HelpPageTick } from './HelpPageTick';
import { LoadingForm, type LoadingMode } from './LoadingForm';
import type { NodeHost } from './NodeHost';
import { NodeImageView } from './NodeImageView';
import { NodeSheet, showSheet } from './NodeSheet';
import { useWeighing } from './SheetQuantity';
import { SheetRows } from './SheetRows';

const { loadWeightText, loadWeightButton } = testIds.TestTask;

export function openLoading(host: NodeHost, mode = host.node as LoadingMode) {
  inBackground(LoadingForm.of(host, mode), (form) => {
    form.open();
    show(form);
  });
}

const show = (form: LoadingForm) =>
  showSheet(form.host, <LoadingSheet form={form} />, titleOf(form), () => form.close());

const titleOf = ({ mode }: LoadingForm) =>
  mode === 'correction' ? t('ArriveStationModal.row106' /* 补传图片 */) : nodeText(mode);

const LoadingSheet = observer(({ form }: { form: LoadingForm }) => {
  const text = nodeText(form.mode === 'correction' ? 'load' : form.mode);
  useWeighing(form);
  return (
    <NodeSheet
      host={form.host}
      title={titleOf(form)}
      missing={form.missing}
      refusal={
        form.mode === 'loadAgain' ? t('labels.loadingSentBack' /* 装车信息未通过审核，请核对后重新提交 */) : undefined
      }
      buttons={[{ text, onClick: () => form.submit(), testID: loadWeightButton }]}
    >
      <NodeImageView
        title={t('LoadingModal.row610' /* 上传装车凭证图片 */)}
        photos={form.photos}
        rule={form.photoRule}
      />
      <Rows form={form} />
      <Ticks form={form} />
    </NodeSheet>
  );
});

const Rows = observer(({ form }: { form: LoadingForm }) => {
  const { truckWeight, driverDeliveryTime, remarks } = form.values;
  const quantity = quantityRow(
    'truckWeight',
    ['LoadingModal.row527' /* 装车数量 */, 'LoadingModal.row530' /* 请输入装车数量 */],
    truckWeight,
    form.waybill,
  );
  const time = timeRow(
    'driverDeliveryTime',
    ['LoadingModal.row539' /* 出厂时间 */, 'LoadingModal.row545' /* 请选择出厂时间 */],
    driverDeliveryTime,
    'mi',
  );
  return (
    <SheetRows
      rows={[
        { ...quantity, editable: !form.quantity.isWeighed, testID: loadWeightText },
        { ...time, hideRow: !form.isShowDeliveryTime },
        textRow('remarks', ['LoadingModal.row553' /* 备注（选填） */, 'LoadingModal.row556' /* 请输入备注 */], remarks),
      ]}
      onChange={(name, text) => form.draft.change({ [name]: text })}
    />
  );
});

const Ticks = observer(({ form }: { form: LoadingForm }) => {
  const { values, asks, draft, waybill } = form;
  const callBack = (isShown: boolean) => {
    if (!isShown) form.host.hideModal();
    // While the driver was reading, a post whose answer was lost may have turned out to be recorded.
    else if (draft.isAlive) show(form);
  };
  const tickOf = (name: 'ownerDeclarationStatus' | 'safetyNoticeStatus' | 'transportContractStatus') => ({
    status: values[name],
    onChange: (status: TickStatus) => draft.change({ [name]: status }),
    callBack,
  });
  return (
    <>
      {asks.etc && (
        <EtcNoticeCard
          isTicked={values.etcStatus === '1'}
          onChange={(isTicked) => draft.change({ etcStatus: isTicked ? '1' : '0' })}
        />
      )}
      {asks.ownerStatement && <HelpPageTick TypeId="driverStatement" {...tickOf('ownerDeclarationStatus')} />}
      {asks.safetyNotice && <HelpPageTick TypeId="safetyNotice" {...tickOf('safetyNoticeStatus')} />}
      {asks.contract && (
        <ContractCard sysCode={waybill.billCode} consignmentId={waybill.id} {...tickOf('transportContractStatus')} />
      )}
    </>
  );
});
