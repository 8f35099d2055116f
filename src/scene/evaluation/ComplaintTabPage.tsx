import type { PagedRequest } from 'orvik-app-basic-module/list';
import { CardButton } from '@/components/buttons/CardButton';
import { TabPage } from '@/components/TabPage';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentEvaluateItem, EvaluateDirectionEnum } from '@/model/api';
import { BillReview } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { LiveList } from '@/shell/base/LiveList';
import { ComplaintList } from './ComplaintList';

type Row = ConsignmentEvaluateItem;

/** The waybills about which the driver may complain or has, and the shippers' complaints about him. */
export default class ComplaintTabPage extends BasePage {
  private readonly own = new LiveList({
    request: (asked) => BillReview.getEvaluateService().getConsignmentEvaluateList(queryOf(asked, 'driverToShipper')),
    // A new message may mean that a waybill has been signed, about which the driver can then complain.
    events: ['newMessage'],
  });
  private readonly shippers = new LiveList({
    request: (asked) =>
      BillReview.getEvaluateService().getConsignmentEvaluateListFromShipper(queryOf(asked, 'shipper')),
    events: ['newMessage'],
  });
  private readonly ownTab = <ComplaintList list={this.own} buttonOf={ownButton} />;
  private readonly shippersTab = <ComplaintList list={this.shippers} buttonOf={shippersButton} />;

  override renderView() {
    const count = this.shippers.totalCount;
    const routes = [
      { key: 'MineComplaintPage', title: t('task.com_28' /* 我发起的投诉 */), content: this.ownTab },
      {
        key: 'OtherComplaintPage',
        title: t('task.com_29' /* 来自对方的投诉 */),
        content: this.shippersTab,
        count,
        isEager: true,
      },
    ];
    return <TabPage titleBar={{}} routes={routes} />;
  }
}

const queryOf = (
  { filter, skipCount, maxResultCount }: PagedRequest,
  evaluateDirectionType: EvaluateDirectionEnum,
) => ({
  searchKey: filter.key,
  evaluateDirectionType,
  skipCount,
  maxResultCount,
});

function ownButton({ evaluateinfoId, consignmentId: ConsignmentId }: Row, callBack: () => void) {
  if (evaluateinfoId) return viewButton(() => Actions.push('ComplaintResultPage', { ConsignmentId }));
  const complain = () => Actions.push('ComplaintPage', { ConsignmentId, callBack });
  return <CardButton type="main" text={t('task.com_76' /* 投诉 */)} onClick={complain} />;
}

function shippersButton({ statement, handleStatus, consignmentId: ConsignmentId }: Row, callBack: () => void) {
  if (statement || handleStatus === 'processed') {
    return viewButton(() => Actions.push('RepresentationsPage', { ConsignmentId }));
  }
  if (handleStatus !== 'pendingDisposal') return null;
  const object = () => Actions.push('RepresentationsPage', { ConsignmentId, callBack });
  return <CardButton type="main" text={t('task.oth_98' /* 申述 */)} onClick={object} />;
}

const viewButton = (open: () => void) => (
  <CardButton type="themed" text={t('task.min_102' /* 查看 */)} onClick={open} />
);
