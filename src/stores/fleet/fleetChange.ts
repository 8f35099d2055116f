import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { type RequestPair, sayNotKnown, sayNotSubmitted } from '@/shell/base/RequestRunner';
import { session } from '@/shell/base/session';

interface FleetChange {
  send(): Promise<unknown>;
  /** Asks the platform whether the change was made, when its answer has been lost. */
  isMade(): Promise<boolean>;
  done(): void;
  loading?: string;
  /** What the driver reads when the platform says no, and not why. */
  refusal?: string;
}

/** A request that changes a fleet. These endpoints promise no value, so only `false` is a refusal. */
export const fleetChange = ({
  send,
  isMade,
  done,
  loading = t('appDriverHint:toast.loading' /* 加载中··· */),
  refusal = t('labels.notSubmitted' /* 尚未提交成功，请重试 */),
}: FleetChange): RequestPair => ({
  loading,
  requestPromise: send,
  dealResponse: (answer) => (answer === false ? Toast.fail(refusal) : done()),
  async dealNoAnswer() {
    // The runner does not remember the lost answer: the next press may mean another row or the opposite decision, and a
    // change that is sent twice does no harm.
    const wasMade = await session.during(isMade().catch(() => undefined));
    if (wasMade) done();
    else if (wasMade === false) sayNotSubmitted();
    else sayNotKnown();
  },
});
