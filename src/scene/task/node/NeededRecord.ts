import { action, observable } from 'mobx';
import { RecordLoader } from '../../../shell/base/background';

/** What a sheet must have of the platform before the driver may change it. After a failure he asks again himself. */
export class NeededRecord<Result> {
  @observable private accessor state: 'asking' | 'failed' | 'there' | undefined;
  private readonly loader: RecordLoader<Result>;

  constructor(request: () => Promise<Result>, apply: (result: Result) => void, isUsable?: (result: Result) => boolean) {
    this.loader = new RecordLoader(request, action(apply), { isUsable, isWanted: () => false });
  }

  /** Nothing once it is there. */
  get missing() {
    return this.state === 'there' ? undefined : { hasFailed: this.state === 'failed', retry: () => this.load() };
  }

  @action load() {
    if (this.state === 'asking') return;
    this.state = 'asking';
    void this.loader.load().then(
      action((hasCome: boolean) => {
        this.state = hasCome ? 'there' : 'failed';
      }),
    );
  }
}
