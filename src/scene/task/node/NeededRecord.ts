import { action, observable } from 'mobx';

/** What a sheet must have of the platform before the driver may change it. */
export class NeededRecord<Result> {
  @observable private accessor state: 'asking' | 'failed' | 'there' | undefined;

  constructor(
    private readonly request: () => Promise<Result>,
    private readonly apply: (result: Result) => void,
  ) {}

  /** Nothing once it is there. */
  get missing() {
    return this.state === 'there' ? undefined : { hasFailed: this.state === 'failed', retry: this.load };
  }

  readonly load = action(() => {
    if (this.state === 'asking') return;
    this.state = 'asking';
    this.request()
      .then(action((result) => this.apply(result)))
      .then(
        () => this.end('there'),
        () => this.end('failed'),
      );
  });

  @action private end(state: 'failed' | 'there') {
    this.state = state;
  }
}
