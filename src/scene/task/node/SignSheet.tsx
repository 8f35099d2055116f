import { observer } from 'mobx-react-lite';
import { t } from '@/i18n/I18nManager';
import testIds from '@/model/testIds.json';
import { Actions } from '@/shell/base/Actions';
import { inBackground } from '@/shell/base/background';
import { AppEventEmitter } from '@/shell/base/events';
import { usePemoModal } from '@/shell/modals/PemoModal';
import { quantityRow, signCodeRow, textRow } from './formRows';
import type { NodeHost } from './NodeHost';
import { NodeImageView } from './NodeImageView';
import { NodeSheet, showSheet } from './NodeSheet';
import { useWeighing } from './SheetQuantity';
import { SheetRows } from './SheetRows';
import { SignForm } from './SignForm';

const { signNumberText, signWeightText, signWeightButton } = testIds.TestTask;

/** Where the tax platform's real-name page is reached. */
const MINE_TAB = 4;

export function openSign(host: NodeHost) {
  inBackground(SignForm.of(host), (form) => showSheet(host, <SignSheet form={form} />));
}

const SignSheet = observer(({ form }: { form: SignForm }) => {
  const { showModal } = usePemoModal();
  useWeighing(form);
  const askForRealName = () =>
    showModal({
      content: t('SignModal.row308' /* 税务实名认证未通过，请先进行税务实名认证 */),
      submitText: t('SignModal.row309' /* 立即认证 */),
      cancelText: t('SignModal.row314' /* 暂不实名 */),
      onSubmit() {
        Actions.popTo('MainScreen');
        AppEventEmitter.emit('checkTab', MINE_TAB);
      },
    });
  const text = t(form.isSigning ? 'SignModal.row489_1' /* 确认签收 */ : 'SignModal.row489_2' /* 确认卸车 */);
  return (
    <NodeSheet
      host={form.host}
      buttons={[{ text, onClick: () => form.submit(askForRealName), testID: signWeightButton }]}
      onClose={() => form.close()}
    >
      <NodeImageView title={t('SignModal.row477' /* 上传签收凭证图片 */)} photos={form.photos} rule={form.photoRule} />
      <Rows form={form} />
    </NodeSheet>
  );
});

const Rows = observer(({ form }: { form: SignForm }) => {
  const { signCode, signWeight, remarks } = form.values;
  const code = signCodeRow(['SignModal.row410' /* 签收单号 */, 'SignModal.row413' /* 请输入签收单号 */], signCode);
  const quantity = quantityRow(
    'signWeight',
    ['SignModal.row427' /* 卸车数量 */, 'SignModal.row430' /* 请输入卸车数量 */],
    signWeight,
    form.host.waybill,
  );
  return (
    <SheetRows
      rows={[
        { ...code, hideRow: !form.isShowSignCode, testID: signNumberText },
        { ...quantity, editable: !form.quantity.isWeighed, testID: signWeightText },
        textRow('remarks', ['SignModal.row441' /* 备注（选填） */, 'SignModal.row444' /* 请输入备注 */], remarks),
      ]}
      onChange={(name, text) => form.change(name, text)}
    />
  );
});
