import { reaction } from 'mobx';
import type { Failure } from 'orvik-app-basic-module';
import { CommonRow } from '@/components/CommonRow/CommonRow';
import type { FormConfig } from '@/components/CommonRow/compileForm';
import type { PageOptions } from '@/components/CommonRow/expression';
import { FormPage } from '@/components/CommonRow/FormPage';
import type { FormRowConfig } from '@/components/CommonRow/rows';
import { t } from '@/i18n/I18nManager';
import { askBeforeUnload } from '@/platform/askBeforeUnload';
import { RequestRunner } from '@/shell/base/RequestRunner';
import type { CertificationForm, FormInput, HeldRecord } from '@/stores/certification/CertificationForm';
import { type InterruptedForm, keepIfInterrupted } from '@/stores/certification/interruptedForms';

type AnyForm = Pick<
  CertificationForm<HeldRecord, FormInput>,
  'follow' | 'isCanEdit' | 'onChangeText' | 'submitEvent' | 'handleErrorSubmit'
> &
  InterruptedForm;

/** The screen of a certification: it makes its form, names its configuration, and says how it is left. */
export abstract class CertificationPage<Props = object> extends FormPage<Props> {
  protected abstract readonly form: AnyForm;
  protected abstract readonly config: FormConfig;
  /** Runs the submission and the requests that a page sends before it. Meanwhile no row can be changed. */
  protected readonly runner = new RequestRunner();

  override readonly onBack = () => {
    if (!this.holdsEntries) return this.close();
    this.showModal({
      content: t('labels.leaveForm' /* 离开后，已填写的内容不会保留 */),
      cancelText: t('labels.goOnFilling' /* 继续填写 */),
      submitText: t('labels.leave' /* 离开 */),
      isDestructive: true,
      onSubmit: this.close,
    });
  };

  /** The last check, after those of the photos and the rows. `next` sends the form. */
  protected isCanRequest(next: () => void) {
    next();
  }

  /** Also called if the page was closed before the response came. */
  protected onSubmitted() {
    this.close();
  }

  /** The options that only this screen's configuration names. */
  protected ownOptions(): PageOptions {
    return {};
  }

  /** A field, so that the compiler refuses a subclass's own `initData()`, which would skip this: use `fetchData`. */
  override readonly initData = () => {
    const { form } = this;
    this.disposeOnUnmount(
      form.follow(),
      keepIfInterrupted(form, this.files),
      askBeforeUnload(() => this.holdsEntries),
      reaction(
        () => form.isCanEdit,
        (isCanEdit) => {
          // The back swipe of iOS cannot ask before it leaves, so it works only while the form cannot be edited.
          this.place.allowBackSwipe(!isCanEdit);
          if (isCanEdit) return;
          // The last question before the submission may still be open, and its button would send the form.
          this.hideModal();
          // If a submission got no response, this asks what became of it: the driver no longer has the button for that.
          void this.runner.checkDoubt();
        },
        { fireImmediately: !form.isCanEdit },
      ),
    );
  };

  override renderView() {
    const { form } = this;
    const options = {
      onChangeText: form.onChangeText,
      submit: () => form.submitEvent(() => this.onSubmitted()),
      isCanRequest: (next: () => void) => this.isCanRequest(next),
      dealCatch: (error: Failure, rowData: readonly FormRowConfig[]) => {
        const rowErrors = form.handleErrorSubmit({ error, rowData });
        // After any other failure the marks of the last refusal stay at their rows.
        if (rowErrors.length > 0) this.commonRowRef?.showServerState(rowErrors);
      },
      ...this.ownOptions(),
    };
    return <CommonRow {...this.getPageOptions(options, this.config, form)} runner={this.runner} />;
  }

  private get holdsEntries() {
    return this.form.hasEntries || this.files.uploads.length > 0;
  }
}
