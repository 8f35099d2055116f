import { action, actionBound, computed, observable } from 'mobx';
import { Failure } from 'orvik-app-basic-module';
import type { VideoPlayerHandle } from '@/platform/videoPlayer';
import { session } from '@/shell/base/session';

const REPORT_INTERVAL = 10_000;
/** In seconds. A player may stop a little before the position that it was sent to, or before the end. */
const TOLERANCE = 1;

/** One viewing of a course: it goes on where the last one ended, and tells the platform how far it has come. */
export class Lesson {
  /** 0 until the player has jumped to where the driver stopped last time. */
  @observable accessor currentTime = 0;
  @observable accessor videoTotal = 0;
  @observable accessor state: 'loading' | 'ready' | 'failed' = 'loading';
  @observable accessor paused = false;
  player: VideoPlayerHandle | null = null;
  private jumpingTo = Number.POSITIVE_INFINITY;
  private timer: ReturnType<typeof setInterval> | undefined;
  private reportsUnderWay = 0;
  private reported: Promise<unknown> = Promise.resolve();
  /** The last report has failed, and the driver has been told. */
  private hasFailed = false;
  private readonly session = session.current;

  constructor(
    private readonly resumeAt: number,
    private readonly send: (seconds: number) => Promise<unknown>,
  ) {}

  @computed get videoProgress() {
    return this.videoTotal ? Math.min(1, Math.round((this.currentTime / this.videoTotal) * 100) / 100) : 0;
  }

  /** False as long as it is not known how long the course is. */
  private get isAtEnd() {
    return this.videoTotal > 0 && this.currentTime >= this.videoTotal - TOLERANCE;
  }

  /** The place in the course, as the platform keeps it. */
  get seconds() {
    return Math.floor(this.currentTime);
  }

  @actionBound onLoad(length: number) {
    const position = this.currentTime || this.resumeAt;
    // If the length is not known, an iPhone gives 0, a browser Infinity, and Android a negative number.
    this.videoTotal = length > 0 && Number.isFinite(length) ? length : 0;
    this.state = 'ready';
    this.jumpingTo = Math.min(position, this.videoTotal || position);
    this.player?.seek(position);
    this.stopTimer();
    // On a slow line reports must not pile up.
    this.timer = setInterval(() => this.reportsUnderWay || this.report(this.hasFailed), REPORT_INTERVAL);
  }

  @actionBound onProgress(position: number) {
    if (position < this.jumpingTo - TOLERANCE) return;
    this.jumpingTo = 0;
    this.currentTime = position;
  }

  @actionBound onEnd() {
    if (this.state !== 'ready') return;
    this.jumpingTo = 0;
    // If the player did not know the length, the course is as long as it has played.
    this.videoTotal ||= this.currentTime;
    this.currentTime = this.videoTotal;
    this.paused = true;
    this.stopTimer();
    this.report();
  }

  @actionBound onError() {
    this.state = 'failed';
    this.jumpingTo = Number.POSITIVE_INFINITY;
    this.stopTimer();
  }

  @actionBound retry() {
    this.state = 'loading';
    this.paused = false;
  }

  @actionBound pause() {
    this.paused = true;
  }

  @action play() {
    if (this.isAtEnd) this.player?.seek(0);
    this.paused = false;
  }

  /** Waits for the last report to end, and says whether the driver has watched anything. */
  async close() {
    this.stopTimer();
    await this.reported;
    // At the end `onEnd` has already sent a report. It is only sent again if that has failed.
    if (!this.isAtEnd || this.hasFailed) this.report();
    await this.reported;
    return this.currentTime > 0 && this.session === session.current;
  }

  /**
   * Sends one report after the other, so that an older position can't overwrite a newer one. A 0 is not sent, because
   * it would erase the driver's progress.
   */
  private report(isFurtherTry = false) {
    const { seconds } = this;
    if (seconds === 0) return;
    this.reportsUnderWay++;
    this.reported = this.reported
      .then(() => this.session === session.current && this.send(seconds))
      .then(
        () => (this.hasFailed = false),
        (reason) => {
          if (!isFurtherTry) Failure.tell(reason);
          this.hasFailed = true;
        },
      )
      .finally(() => this.reportsUnderWay--);
  }

  private stopTimer() {
    clearInterval(this.timer);
  }
}
