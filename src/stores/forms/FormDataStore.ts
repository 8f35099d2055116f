import { action } from 'mobx';
import { FormErrorMapper, type FormRowError, type NamedRow, validationErrorsOf } from './FormErrorMapper';

type Entries = Record<string, unknown>;

/** What a row reports. The index is the place of a picker's choice in its list. */
export interface RowChange {
  name: string;
  value: unknown;
  index: number | string;
}

/**
 * The base of the stores behind configured forms. A store keeps its records as deeply observable fields and names
 * them by `Field`; entries are changed in place, so that only the rows that show them are drawn again.
 */
export abstract class FormDataStore<Field extends string = 'authData'> {
  /** The template's keys with the server's values, in their form for display where the server sends one. */
  getDtoConvertData<Template extends object>(template: Template, record?: object | null): Template {
    if (!record) return template;
    const sent = record as Entries;
    const converted: Entries = {};
    for (const key in template) converted[key] = sent[`${key}_Str`] || sent[`${key}Show`] || sent[key];
    return converted as Template;
  }

  @action setData(field: Field, data: object) {
    for (const [key, value] of Object.entries(data)) {
      if (!this.customSetDataDealer(field, data, key)) this.recordOf(field)[key] = value;
    }
  }

  @action setText(field: Field, item: RowChange) {
    if (!this.customSetTextDealer(item)) this.recordOf(field)[item.name] = item.value;
  }

  /** True when the store has dealt with this key of `setData` itself. */
  protected customSetDataDealer(_field: Field, _data: object, _key: string) {
    return false;
  }

  /** True when the store has kept the row's value itself. */
  protected customSetTextDealer(_item: RowChange) {
    return false;
  }

  /** The row errors of a refused submission. What no row can carry becomes a message. */
  handleErrorSubmit({ error, rowData }: { error: unknown; rowData: readonly NamedRow[] }): FormRowError[] {
    for (const { memberNames } of validationErrorsOf(error)) {
      if (memberNames?.[0]) this.onRefused(memberNames[0].toLowerCase());
    }
    return FormErrorMapper.dealCatch(error, rowData);
  }

  /** The platform has refused this member, named in lower case: a row that was hidden may now be needed. */
  protected onRefused(_member: string) {}

  private recordOf(field: Field) {
    return Reflect.get(this, field) as Entries;
  }
}
