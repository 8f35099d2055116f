import { reaction, when } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { PageSize } from 'orvik-app-basic-module/list';
import { BottomButton, ButtonRow } from '@/components/buttons/BottomButton';
import { MapPage } from '@/components/waybill/MapPage';
import { NodeButton } from '@/components/waybill/NodeButton';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentDetail } from '@/model/api';
import { preloadNodes } from '@/scene/task/node/runNode';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { AppEventEmitter } from '@/shell/base/events';
import { RequestRunner } from '@/shell/base/RequestRunner';
import type { SceneProps } from '@/shell/base/scenes';
import { AuthStateStore, isShowButton } from '@/stores/certification/certification';
import { CarTeamStore } from '@/stores/fleet/CarTeamStore';
import { FindGoodsUtils } from '@/stores/grab/FindGoodsUtils';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import { listWaybills } from '@/stores/waybill/findWaybill';
import { isBeforeLoading, nextNode, nodeOfText, nodes } from '@/stores/waybill/nodes';
import { TaskProcessStore } from '@/stores/waybill/TaskProcessStore';
import { type DetailsPage, NodeDispatch } from './NodeDispatch';
import { OpenWaybill } from './OpenWaybill';
import { WaybillCards } from './WaybillCards';

const changes = ['PerformTasks', 'loadingReturnEvent', 'moneyMoved', 'foreground', 'newMessage'] as const;

/** One waybill, and the button for its next step. */
export default class TaskDetailsPage extends BasePage<SceneProps<'TaskDetailsPage'>> implements DetailsPage {
  readonly waybill: OpenWaybill = new OpenWaybill(this.props.id, this);
  private readonly dispatch = new NodeDispatch(this);
  private readonly runner = new RequestRunner();

  override initData() {
    this.followChanges();
    this.followNodeTexts();
    this.disposeOnUnmount(when(() => this.ownNode !== undefined, preloadNodes));
  }

  override fetchData() {
    void this.waybill.reload();
  }

  readonly ask: DetailsPage['ask'] = (requestPromise, dealResponse) => {
    const loading = t('appDriverHint:toast.loading' /* 加载中··· */);
    void this.runner.run(() => ({ requestPromise, dealResponse, loading, isWanted: () => this.isVisible }));
  };

  renderView() {
    const { dataSource: waybill, hasFailed, reload } = this.waybill;
    const rightTitle =
      this.ownNode && nodes[this.ownNode].allowsException ? t('task.tas_177' /* 申报异常 */) : undefined;
    return (
      <MapPage
        route={waybill}
        hasFailed={hasFailed}
        retry={reload}
        onRefresh={reload}
        titleBar={{ title: t('task.tas_417' /* 任务详情 */), rightTitle, onRight: this.reportException }}
        bottom={waybill && this.renderButton(waybill)}
      >
        {waybill && <WaybillCards page={this} waybill={waybill} />}
      </MapPage>
    );
  }

  /** The next node, when it is for this driver to carry out. */
  private get ownNode() {
    const waybill = this.waybill.dataSource;
    return isShowButton(waybill?.driverId) ? nextNode(waybill) : undefined;
  }

  private renderButton(waybill: ConsignmentDetail) {
    if (this.ownNode) {
      return (
        <ButtonRow>
          <NodeButton isInBar dataSource={waybill} callBack={this.dispatch.nodeCall} />
        </ButtonRow>
      );
    }
    // Until the leader's certification is known, his own waybill looks like one of his drivers'.
    const { isKnown } = AuthStateStore.ownCertification;
    if (!isKnown || !CarTeamStore.isCancarTeamChangePeopleAndCar || !isBeforeLoading(waybill)) return null;
    return (
      <ButtonRow>
        <BottomButton
          type="main"
          text={FindGoodsUtils.getTransferOrderBtnText(waybill)}
          onClick={() => Actions.push('OrderTransferOrderSurePage', { item: waybill })}
        />
      </ButtonRow>
    );
  }

  private followChanges() {
    const { waybill } = this;
    this.disposeOnUnmount(...changes.map((name) => AppEventEmitter.addListener(name, waybill.markStale).remove));
    this.reloadOn(changes, () => waybill.isStale && void waybill.reload());
    // A notice can open a second details page over this one, perhaps of the same waybill.
    const endWatch = reaction(
      () => ({ isVisible: this.isVisible, scene: Actions.currentScene }),
      ({ isVisible }, before) =>
        isVisible && !before.isVisible && before.scene === 'TaskDetailsPage' && void waybill.reload(),
    );
    this.disposeOnUnmount(endWatch);
  }

  /**
   * The page that opens this one, and the native shell at any time, may name a node that is to begin without a press.
   */
  private followNodeTexts() {
    const { nodeCall, offer } = this.dispatch;
    // At the start of the client the page may be open before the records and settings that decide about a node.
    const isReady = () =>
      Boolean(this.waybill.dataSource && AuthStateStore.ownCertification.record) &&
      TaskProcessStore.processSettingList.length > 0 &&
      TaskProcessStore.isLoadLineup !== undefined;
    this.disposeOnUnmount(
      when(isReady, () => this.isVisible && offer(nodeOfText(this.props.btnText))),
      AppEventEmitter.addListener('autoNode', (text) => this.isVisible && nodeCall(nodeOfText(text))).remove,
    );
  }

  private readonly reportException = () => {
    const { id, getException } = this.waybill;
    this.ask(waybillsOnRoad, (page) => {
      if (page?.items?.length) Actions.push('Submitabnormal', { ConsignmentId: id, callback: getException });
      else Toast.fail(t('appDriverHint:toast.taskDetailPage_row127' /* 当前没有可以提交异常的运单 */));
    });
  };
}

async function waybillsOnRoad() {
  const { latitude, longitude } = await ThreeRetry.notPrecisePositioning('transportStatus');
  return listWaybills({ consignmentStatus: 'onRoad', latitude, longitude, maxResultCount: PageSize.short });
}
