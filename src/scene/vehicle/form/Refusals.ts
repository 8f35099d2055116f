import { action } from 'mobx';
import { Failure } from 'orvik-app-basic-module';
import type { FieldSetting } from '@/stores/certification/AuthFieldSettingStore';
import { type FieldName, refusedField } from './fields';

interface RefusedForm {
  settingOf(field: FieldName): FieldSetting;
  empty(field: FieldName): void;
  /** A field that this form also empties when it is refused, besides those that are marked so in `fields.ts`. */
  alsoEmptied?: FieldName;
}

/** What one form does about the fields that the platform refuses. */
export class Refusals {
  /** The fields on whose rows a refusal has been shown. These rows stay visible. */
  private readonly revealed = new Set<FieldName>();

  constructor(private readonly form: RefusedForm) {}

  /**
   * If the platform refuses a misread value in a field that the driver can't see, the value is emptied and the form
   * sent once more.
   */
  async sendPastUnseen(post: () => Promise<unknown>) {
    try {
      return await post();
    } catch (reason) {
      const failure = Failure.of(reason);
      const refused = failure.faults.map(({ memberNames }) => this.unseenField(memberNames[0]));
      if (refused.length === 0 || !refused.every((field) => field !== undefined)) throw failure;
      for (const field of refused) this.form.empty(field);
      return post();
    }
  }

  /** Called before the refusal of a field is shown on its row. */
  @action reveal(member: string) {
    const field = this.fieldOf(member);
    if (!field) return;
    this.revealed.add(field.name);
    if (field.onRefusal === 'empty') this.form.empty(field.name);
    if (!field.onRefusal) this.form.settingOf(field.name).isRequired = true;
  }

  private unseenField(member: string | undefined) {
    const field = this.fieldOf(member);
    if (field?.onRefusal !== 'empty') return undefined;
    return this.form.settingOf(field.name).isRequired || this.revealed.has(field.name) ? undefined : field.name;
  }

  private fieldOf(member: string | undefined): ReturnType<typeof refusedField> {
    const field = refusedField(member);
    return field && field.name === this.form.alsoEmptied ? { ...field, onRefusal: 'empty' } : field;
  }
}
