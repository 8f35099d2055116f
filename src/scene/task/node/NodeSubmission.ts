import { runInAction } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentDetail } from '@/model/api';
import { isUnanswered } from '@/net/replies';
import { inBackground, RecordLoader } from '@/shell/base/background';
import { AppEventEmitter } from '@/shell/base/events';
import { RequestRunner, sayNotKnown, sayNotSubmitted, sayToCheck } from '@/shell/base/RequestRunner';
import { perSession } from '@/shell/base/runners';
import { session } from '@/shell/base/session';
import type { Place } from '@/stores/location/place';
import { sendLog } from '@/stores/location/sendLog';
import { type PositionTag, ThreeRetry } from '@/stores/location/ThreeRetry';
import { nextNode, viaStepOf } from '@/stores/waybill/nodes';
import { findOnRoadTask } from '@/stores/waybill/runningWaybill';
import { TaskProcessStore } from '@/stores/waybill/TaskProcessStore';
import type { NodeHost } from './NodeHost';

/** One node record of one waybill, with all that the driver has entered for it. */
export interface NodePost<Body extends object = object> {
  tag: PositionTag;
  body(place: Place): Body;
  send(body: Body): Promise<unknown>;
  /** An empty response does not mean that the platform has recorded it. */
  needsAnswer?: boolean;
  /**
   * Whether the waybill shows this record. A post without this function can't be found there, and may be sent twice.
   */
  isShownBy?(waybill: ConsignmentDetail): boolean;
  /** What the driver reads when it is recorded. */
  success?: string;
  /** Runs once, also when the page has closed. If the response was lost, `waybill` is the one that shows the record. */
  whenRecorded?(outcome: { place: Place; answer?: unknown; waybill?: ConsignmentDetail }): void;
  /** What the page does then. Without this function it reloads. */
  moveOn?(host: NodeHost): unknown;
  /** What the event about the change carries. */
  event?: 'sign';
}

/** What a sheet hands in. */
export interface Entry {
  /** Gives nothing when its checks refuse what the driver has entered. */
  post(): NodePost | undefined | Promise<NodePost | undefined>;
  /** What the driver reads meanwhile. */
  loading?: string;
  whenRecorded?(): void;
  /** Deletes removed photos. Not run after a lost post: the platform may have recorded that one with these photos. */
  deleteRemoved?(): void;
}

interface Attempt {
  entry: Entry;
  post: NodePost;
  place: Place;
  /** The driver could change his entries since a post was lost, and the platform may have recorded the earlier ones. */
  mayDiffer: boolean;
}

/**
 * The one way in which the nodes of a waybill reach the platform. It belongs to the waybill, not to a sheet or a
 * page, so closing and opening those neither loses a post nor lets a second one through.
 *
 * | What has become of a post                   | Kept as        | The driver reads | His next press                   |
 * | ------------------------------------------- | -------------- | ---------------- | -------------------------------- |
 * | it is recorded                              | `lastRecorded` | its success      | waits until his page shows it    |
 * | no answer, nor one to the question after it | `lost`         | …请稍后再点一次  | only asks again                  |
 * | no answer, and the waybill does not show it | `lost`         | 尚未提交成功…    | sends anew: it may still turn up |
 */
class NodeSubmission {
  readonly runner = new RequestRunner();
  /** The page of the node that was begun last. */
  private host: NodeHost | undefined;
  /** A page whose waybill lacks this record may still offer its step. */
  private lastRecorded: NodePost | undefined;
  /**
   * The post that got no answer. It stays in doubt even when the waybill does not show it, since it may still be on
   * its way: that is why the runner's `dealNoAnswer`, which asks once, does not serve here.
   */
  private lost: Attempt | undefined;
  /** Keeps asking until the waybill shows the lost post, so that a loading starts its reports without another press. */
  private readonly inquiry = new RecordLoader(
    async () => {
      // The reload is quiet, since `askForLost` tells the driver what has become of his post.
      const waybill = await this.host?.reload({ isQuiet: true });
      if (!waybill) throw new Failure('unanswered');
      return waybill;
    },
    (waybill) => this.settleBy(waybill),
    { isUsable: (waybill) => this.showsLost(waybill), triesAgain: () => this.isInDoubt },
  );

  get isInDoubt() {
    return this.lost !== undefined;
  }

  /** Says whether the host's node may be opened. */
  async begin(host: NodeHost) {
    if (this.runner.isRunning) {
      Toast.info(t('appDriverHint:toast.submiting' /* 提交中... */));
      return false;
    }
    this.host = host;
    this.settleBy(host.waybill);
    if (!this.lacksLastRecord(host.waybill)) return true;
    // The page's waybill lacks the last record: the page has yet to reload, or the record has been sent back since.
    const waybill = await host.reload();
    if (!waybill || !this.lacksLastRecord(waybill)) return false;
    this.lastRecorded = undefined;
    return true;
  }

  submit(entry: Entry) {
    const loading = entry.loading ?? t('appDriverHint:toast.loading' /* 加载中··· */);
    return this.runner.run(() => ({
      loading,
      requestPromise: () => this.carryOut(entry),
      dealResponse() {},
      hasGone: async () => {
        await this.host?.reload();
        return this.host?.hasGone() === true;
      },
      // If the carrier or another phone has recorded the step, this phone has yet to begin, or to end, the recording of
      // the truck's way.
      dealRefusal: () => inBackground(this.catchUp(), (isOver) => isOver && findOnRoadTask()),
    }));
  }

  private async carryOut(entry: Entry) {
    // The waybill may show the lost post at any moment, also just before the sheet opens.
    const isStepRecorded = () => this.lacksLastRecord(this.host?.waybill);
    if (isStepRecorded()) return this.catchUp();
    if (this.isInDoubt) {
      await this.askForLost();
      if (!this.isInDoubt) return;
    }
    const post = await session.during(Promise.resolve(entry.post()));
    if (!post) return;
    const place = await ThreeRetry.notPrecisePositioning(post.tag);
    if (isStepRecorded()) return;
    const attempt = { entry, post, place, mayDiffer: this.isInDoubt };
    const proof = await this.send(attempt);
    if (isStepRecorded()) return;
    if (proof) return this.finish(attempt, proof);
    if (post.isShownBy) {
      this.lost = attempt;
      await this.askForLost();
      if (!this.isInDoubt) return;
    }
    sayNotSubmitted();
  }

  /** Gives nothing when the platform has not said what became of the post. Fails when the platform refuses it. */
  private async send({ post, place }: Attempt) {
    const billCode = this.host?.waybill.billCode;
    const body = post.body(place);
    try {
      const answer = await post.send(body);
      return answer || !post.needsAnswer ? { answer } : undefined;
    } catch (reason) {
      const failure = Failure.of(reason);
      // Not shown to the driver: its words may tell him to try again, and nobody knows yet whether he should.
      if (isUnanswered(failure)) return failure.report();
      sendLog(failure, billCode, body);
      throw failure;
    }
  }

  /** Asks for the lost post, which stays in doubt while the waybill does not show it. Fails if no answer comes. */
  private async askForLost() {
    const failure = await session.during(this.inquiry.loadOrThrow().catch(Failure.of));
    if (this.host?.hasGone()) this.lost = undefined;
    if (!this.lost) return;
    this.lost.mayDiffer = true;
    if (isUnanswered(failure)) throw sayNotKnown();
  }

  /** Ends the doubt if this waybill shows the lost post. */
  private settleBy(waybill: ConsignmentDetail) {
    if (this.lost && this.showsLost(waybill)) inBackground(this.finish(this.lost, { waybill }), () => {});
  }

  private async finish(attempt: Attempt, proof: { answer?: unknown; waybill?: ConsignmentDetail }) {
    const { entry, post, place } = attempt;
    if (!this.isInDoubt) entry.deleteRemoved?.();
    if (post.isShownBy) {
      this.lost = undefined;
      this.lastRecorded = post;
    }
    entry.whenRecorded?.();
    post.whenRecorded?.({ place, ...proof });
    AppEventEmitter.emit('PerformTasks', post.event);
    const { host } = this;
    // The driver's page shows the record already, and he is busy with the next node.
    if (!host || post.isShownBy?.(host.waybill)) return;
    const isLate = proof.waybill && attempt.mayDiffer;
    Toast.success(post.success ?? (isLate ? t('language.ind_24' /* 提交成功 */) : ''));
    if (isLate) sayToCheck();
    host.hideModal();
    if (post.moveOn) await post.moveOn(host);
    else void host.reload();
  }

  /**
   * Loads the waybill and the steps again: the carrier or a second phone may have recorded this step, the operator may
   * have changed the steps, or the waybill was corrected while the driver filled in the sheet, which then shows that.
   * Says whether the step is over.
   */
  private async catchUp() {
    const { host } = this;
    if (!host) return false;
    AppEventEmitter.emit('PerformTasks');
    const renewal = TaskProcessStore.renew();
    const waybill = await host.reload();
    const isOver = () => waybill !== undefined && host === this.host && !isNext(host, waybill);
    if (!isOver()) await renewal;
    if (isOver()) host.hideModal();
    else if (waybill) runInAction(() => (host.waybill = waybill));
    return isOver();
  }

  private lacksLastRecord(waybill?: ConsignmentDetail) {
    return waybill !== undefined && this.lastRecorded?.isShownBy?.(waybill) === false;
  }

  private showsLost(waybill: ConsignmentDetail) {
    return this.lost?.post.isShownBy?.(waybill) === true;
  }
}

/** Whether what the driver has begun still is the waybill's next step. */
const isNext = ({ node, waybill }: NodeHost, now: ConsignmentDetail) =>
  nextNode(now) === node && viaStepOf(now) === viaStepOf(waybill);

const submissions = perSession(() => new NodeSubmission());

export const submissionOf = ({ id }: ConsignmentDetail) => submissions(id);
