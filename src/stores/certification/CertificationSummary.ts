import { action, computed, observable, observableRef } from 'mobx';
import type { AuditState } from '@/model/api';
import { RecordLoader } from '@/shell/base/background';
import { session } from '@/shell/base/session';

/** What the platform holds of one kind of certification; nothing before the driver has handed in anything. */
export abstract class CertificationSummary<Result> {
  @observableRef accessor record: Result | undefined;
  /** The record has been loaded, and nothing was submitted since. */
  @observable accessor isFechAuthSuccess = false;
  readonly loader: RecordLoader<Result | null | undefined>;

  constructor(request: () => Promise<Result | null | undefined>) {
    this.loader = new RecordLoader(request, (record) => this.apply(record, true));
    session.register({ reset: () => this.apply(undefined, false) });
  }

  abstract get auditState(): AuditState;

  /** Whether the platform has told by now if there is such a certification. */
  get isKnown() {
    return this.isFechAuthSuccess || this.record !== undefined;
  }

  @computed get isAuthed() {
    return this.auditState === 'audited';
  }

  /** Handed in at least once, whatever became of it. */
  @computed get isDoAuth() {
    return this.auditState !== 'none';
  }

  /** Handed in, and neither refused nor sent back. */
  @computed get isUnderWay() {
    return this.isAuthed || this.auditState === 'auditing';
  }

  /** Says whether the record came. If not, the one before stays. */
  load(options?: { isQuiet: boolean }) {
    return this.loader.load(options);
  }

  /** After a submission: shows this record until the platform's own has loaded. */
  protected expect(record: Result) {
    this.loader.ignorePendingAnswer();
    this.apply(record, false);
    void this.load();
  }

  @action private apply(record: Result | null | undefined, isFetched: boolean) {
    this.record = record ?? undefined;
    this.isFechAuthSuccess = isFetched;
  }
}
