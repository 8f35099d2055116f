import { BasePage } from '@/shell/base/BasePage';
import { bindForm, type FormConfig } from './compileForm';
import type { PageOptions } from './expression';
import type { FormRef } from './rows';

/**
 * A screen around a configured form: `renderView` gives `<CommonRow {...this.getPageOptions(options, config)} />`.
 * What the configuration reads should be observable: then a key press redraws only its own row.
 */
export abstract class FormPage<Props = object> extends BasePage<Props> {
  commonRowRef: FormRef | null = null;

  readonly generateFormRef = (form: FormRef | null) => {
    this.commonRowRef = form;
  };

  /** `rootObj` is what "this." stands for. The options `generateRef` and `onBack` need not be given. */
  getPageOptions(pageOptions: PageOptions, config: FormConfig, rootObj: object = this) {
    return bindForm(config, {
      rootObj,
      pageOptions: { generateRef: this.generateFormRef, onBack: this.onBack ?? this.close, ...pageOptions },
    });
  }
}
