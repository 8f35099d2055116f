import type { ConsignmentDetail } from '@/model/api';
import type { PemoModalConfig } from '@/shell/modals/PemoModal';
import type { NodeKind } from '@/stores/waybill/nodes';
import type { TaskAgreement } from '@/stores/waybill/TaskAgreement';

/** What a details page hands to a node once its gates are passed. All of it stays safe to use when the page has gone. */
export interface NodeHost {
  /**
   * The waybill as it was when the node began, or after a refusal. Everything that is posted or reported uses this
   * record. Observable, so that the sheet shows what has been corrected.
   */
  waybill: ConsignmentDetail;
  readonly node: NodeKind;
  /** Observable: its answer may come after the sheet has opened. */
  readonly agreement: Pick<TaskAgreement, 'loadShowAgreement' | 'ensureKnown'>;
  /**
   * Loads the waybill anew and redraws the page; nothing when no answer came. The page also reloads after
   * `PerformTasks`, unless this was called after the event.
   */
  reload(options?: { isQuiet: boolean }): Promise<ConsignmentDetail | undefined>;
  /** Whether a `reload` has found that the waybill is gone. The driver has then been told. */
  hasGone(): boolean;
  /** Closes this details page and no other, once. */
  leave(): void;
  isOpen(): boolean;
  /** The page's one modal: a later sheet replaces an earlier one. */
  showModal(config: PemoModalConfig): void;
  hideModal(): void;
  /** Says that the release check is still to be made; confirming that leaves the page. */
  showCheckModal(): void;
}
