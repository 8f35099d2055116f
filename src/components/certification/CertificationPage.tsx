import { CommonRow } from '@/components/CommonRow/CommonRow';
import type { FormConfig } from '@/components/CommonRow/compileForm';
import type { PageOptions } from '@/components/CommonRow/expression';
import { FormPage } from '@/components/CommonRow/FormPage';
import type { FormRowConfig } from '@/components/CommonRow/rows';
import type { CertificationForm, FormInput, HeldRecord } from '@/stores/certification/CertificationForm';

type AnyForm = Pick<
  CertificationForm<HeldRecord, FormInput>,
  'follow' | 'onChangeText' | 'submitEvent' | 'handleErrorSubmit'
>;

/** The screen of a certification: it makes its form, names its configuration, and says how it is left. */
export abstract class CertificationPage<Props = object> extends FormPage<Props> {
  protected abstract readonly form: AnyForm;
  protected abstract readonly config: FormConfig;

  /** The last gate, after the photos and the rows have passed; `next` sends. */
  protected isCanRequest(next: () => void) {
    next();
  }

  /** Also called when the page has gone before the answer. */
  protected onSubmitted() {
    this.close();
  }

  /** The options that only this screen's configuration names. */
  protected ownOptions(): PageOptions {
    return {};
  }

  override initData() {
    this.whenGone(this.form.follow());
  }

  override renderView() {
    const { form } = this;
    const options = {
      onChangeText: form.onChangeText,
      submit: () => form.submitEvent(() => this.onSubmitted()),
      isCanRequest: (next: () => void) => this.isCanRequest(next),
      dealCatch: (error: unknown, rowData: readonly FormRowConfig[]) => {
        const rowErrors = form.handleErrorSubmit({ error, rowData });
        // A failure of another kind leaves the marks of the last refusal where they are.
        if (rowErrors.length > 0) this.commonRowRef?.showServerState(rowErrors);
      },
      ...this.ownOptions(),
    };
    return <CommonRow {...this.getPageOptions(options, this.config, form)} />;
  }
}
