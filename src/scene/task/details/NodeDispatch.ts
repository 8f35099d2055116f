import { makeObservable, observableRef } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { BillReview } from '@/net/services';
import { runNode } from '@/scene/task/node/runNode';
import { Actions } from '@/shell/base/Actions';
import type { BasePage } from '@/shell/base/BasePage';
import type { RequestPair } from '@/shell/base/RequestRunner';
import { ModalEnum } from '@/shell/modals/PemoModal';
import { settings } from '@/shell/settings/settings';
import { AuthStateStore, isShowButton } from '@/stores/certification/certification';
import { type NodeKind, nextNode, nodes, photoRule } from '@/stores/waybill/nodes';
import { TaskProcessStore } from '@/stores/waybill/TaskProcessStore';
import type { OpenWaybill } from './OpenWaybill';

/** What the parts of a details page need of it. */
export interface DetailsPage extends Pick<BasePage, 'showModal' | 'hideModal' | 'isOpen'> {
  readonly waybill: OpenWaybill;
  /** Asks what a press needs to know: one request at a time, whose answer counts only while the page is visible. */
  ask<Answer>(question: () => Promise<Answer>, then: RequestPair<Answer>['dealResponse']): void;
}

const checks = {
  loading: {
    setting: 'isAddCarEvaluate',
    question: 'isCarEvaluate',
    notice: 'task.tas_307' /* 该运单需由现场业务员进行装车检查或审核通过后方可… */,
  },
  release: {
    setting: 'isFangCarEvaluate',
    question: 'isCarEvaluateFang',
    notice: 'task.tas_309' /* 该运单装车后需由现场业务员进行放车检查通过后方可… */,
  },
} as const;

/** Leads a node through the safety checks and the line-up to its sheet. */
export class NodeDispatch {
  constructor(private readonly page: DetailsPage) {}

  /** A node runs only for the waybill's own driver, and only while it is the next. That holds for every caller. */
  readonly nodeCall = (node: NodeKind | undefined) => {
    if (!node || !nodes[node].sheet || !this.dueWaybill(node) || !AuthStateStore.isReject()) return;
    const { gate } = nodes[node];
    const check = gate === 'releaseCheck' ? checks.release : checks.loading;
    const goOn = () => this.lineUp(node);
    if (!gate || !settings[check.setting]) return goOn();
    this.page.ask(
      () => BillReview.getConsignmentService()[check.question](this.page.waybill.id),
      (isChecked) => (isChecked ? goOn() : this.tellOf(check, gate === 'loadingWarning' ? goOn : undefined)),
    );
  };

  /**
   * Opens a node's sheet without a press. A node that has no sheet does not begin by itself: it would be posted at
   * once, and a driver who only opens the client has not arrived.
   */
  readonly offer = (node: NodeKind | undefined) => {
    const waybill = this.page.waybill.dataSource;
    if (node && waybill && !photoRule(waybill, node).skipsSheet) this.nodeCall(node);
  };

  private lineUp(node: NodeKind) {
    if (nodes[node].sheet !== 'loading' || !TaskProcessStore.isLoadLineup) return this.run(node);
    const { id, dataSource } = this.page.waybill;
    Actions.push('LineUpPage', { id, shipperName: dataSource?.shipperName, callBack: () => this.run(node) });
    // Tells the driver why he must queue again: his loading was sent back.
    if (node === 'loadAgain') Toast.fail(t('labels.loadingSentBack' /* 装车信息未通过审核，请核对后重新提交 */));
  }

  private run(node: NodeKind) {
    // The waybill may have changed while the driver was at a check or in the queue.
    const waybill = this.dueWaybill(node);
    const { showModal, hideModal, isOpen } = this.page;
    const { agreement, reload, hasGone, leave } = this.page.waybill;
    if (!waybill || !isOpen()) return;
    const showCheckModal = () => this.tellOf(checks.release, leave);
    const host = { waybill, node, agreement, reload, hasGone, leave, isOpen, showModal, hideModal, showCheckModal };
    runNode(makeObservable(host, { waybill: observableRef }));
  }

  private dueWaybill(node: NodeKind) {
    const waybill = this.page.waybill.dataSource;
    return isShowButton(waybill?.driverId) && nextNode(waybill) === node ? waybill : undefined;
  }

  private tellOf({ notice }: (typeof checks)[keyof typeof checks], onSubmit?: () => void) {
    const texts = { title: t('task.tas_308' /* 安全检查 */), content: t(notice) };
    this.page.showModal({ type: ModalEnum.Alert, ...texts, width: 320, height: 200, onSubmit });
  }
}
