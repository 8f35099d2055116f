import { action } from 'mobx';
import { CommonRow } from '@/components/CommonRow/CommonRow';
import type { FormConfig } from '@/components/CommonRow/compileForm';
import type { PageOptions } from '@/components/CommonRow/expression';
import { FormPage } from '@/components/CommonRow/FormPage';
import { fetchCipher } from '@/stores/account/cipher';

/** The common part of the forms that set a password or take an SMS code. Their configurations use its members, too. */
export abstract class AccountPage<Props = object> extends FormPage<Props> {
  /** What the driver has typed; observable, so that a key press draws its row alone. */
  abstract override readonly state: Record<string, string>;

  protected abstract readonly config: FormConfig;

  protected readonly pageOptions: PageOptions = {};

  /** Tells the driver of the first thing that is wrong. */
  protected abstract isComplete(): boolean;

  protected abstract submit(): unknown;

  readonly isCanRequest = (next: () => void) => {
    if (this.isComplete()) next();
  };

  override fetchData() {
    fetchCipher();
  }

  @action protected onChangeText(name: string, value: string) {
    this.state[name === 'code' ? 'checkcode' : name] = value;
  }

  override renderView() {
    const options = {
      submit: () => this.submit(),
      onChangeText: (name: string, value: string) => this.onChangeText(name, value),
      ...this.pageOptions,
    };
    return <CommonRow {...this.getPageOptions(options, this.config)} />;
  }
}
