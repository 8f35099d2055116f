import { t } from '@/i18n/I18nManager';
import type { ViaLoadTypeEnum } from '@/model/api';
import { ModalEnum } from '@/shell/modals/PemoModal';
import type { NodeHost } from './NodeHost';
import { submissionOf } from './NodeSubmission';
import { arriveViaPost } from './nodePosts';

/** The driver says what is done at the via point that he has reached. The dialog closes, and the post goes on. */
export function openViaDialog(host: NodeHost) {
  const { waybill } = host;
  const arrive = (loadType: ViaLoadTypeEnum) => () =>
    void submissionOf(waybill).submit({ post: () => arriveViaPost(waybill, loadType) });
  host.showModal({
    type: ModalEnum.Common,
    width: 300,
    content: t('components.pas_58' /* 请选择途经地址类型 */),
    buttons: [
      { text: t('components.pas_62' /* 卸货地 */), onClick: arrive('unLoading') },
      { text: t('components.pas_66' /* 装货地 */), onClick: arrive('loading') },
    ],
  });
}
