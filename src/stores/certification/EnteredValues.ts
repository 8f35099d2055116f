import { action, computed, observable, observableRef } from 'mobx';
import { formatDate } from 'orvik-app-basic-module/dates';
import type { AuditState, CustomAttachment } from '@/model/api';
import { maskIn, shownValues } from './shownValues';

type Values = Readonly<Record<string, unknown>>;

/** How the platform's record of some papers becomes the values of a form. */
export interface PapersShape<Held, Input, Extension> {
  /** The empty input. It takes from a record exactly these keys, so an optional one is listed as undefined. */
  input(): Input;
  /** The nested record of further pages and dates: empty, and as the platform holds it. */
  extension?(): Extension;
  extensionOf?(record: Held): object | null | undefined;
  /** Parts of these values that have rows of their own, such as the street of an address. */
  partsOf?(values: Input): object;
  /** A record that was never submitted fills the form too. */
  showsDraft?: boolean;
}

/**
 * What a driver has entered over the platform's record of his papers. That may change beneath at any time: by what he has
 * submitted, by his other phone, or by the operator.
 */
export class EnteredValues<Held extends { auditState: AuditState }, Input extends object, Extension extends object> {
  /** The record's values, with the entries over them. */
  readonly input: Readonly<Input>;
  readonly extension: Readonly<Extension>;
  @observableRef private accessor held: Held | undefined;
  private readonly entries = observable.map<string, unknown>({}, { deep: false });
  /** What he has sent, until he has been told whether the platform has it. */
  @observableRef private accessor sent: ReadonlyMap<string, unknown> | undefined;

  constructor(
    private readonly shape: PapersShape<Held, Input, Extension>,
    record?: Held,
  ) {
    this.input = this.viewOf(shape.input());
    this.extension = this.viewOf(shape.extension?.() ?? ({} as Extension));
    this.record = record;
  }

  /** None before the first submission, unless a draft is shown. */
  get record() {
    return this.held;
  }

  set record(record) {
    this.held = record?.auditState === 'none' && !this.shape.showsDraft ? undefined : record;
  }

  @computed get recorded() {
    return this.valuesIn(this.record);
  }

  get isSent() {
    return this.sent !== undefined;
  }

  valueOf(key: string) {
    return this.entries.has(key) ? this.entries.get(key) : this.recorded[key];
  }

  /** The input as it stands, with what photos have told beside it: the platform takes that, too. */
  get body(): Input {
    const besides = [...this.entries].filter(([key]) => !(key in this.recorded));
    return { ...Object.fromEntries(besides), ...this.input };
  }

  /** Whether a record has all that he has entered. */
  areHeldIn(record: Held | undefined) {
    const held = record === this.record ? this.recorded : this.valuesIn(record);
    return [...this.entries].every(([key, value]) => {
      // What the platform hides in part can be his only if he has sent just that.
      const hidden = record && this.sent?.get(key) === value ? maskIn(record, key) : undefined;
      return !(key in held) || isSame(key, value, held[key] ?? hidden);
    });
  }

  @action write(changes: object) {
    for (const [key, value] of Object.entries(changes)) this.entries.set(key, value);
  }

  @action drop(keys: readonly string[] = [...this.entries.keys()]) {
    for (const key of keys) this.entries.delete(key);
  }

  /**
   * Lays the entries over a newer record. A row that he has only passed over has none, nor one whose old value he has put
   * back. But what he has sent the platform may have by now, so putting that back counts as an entry.
   */
  @action layOver(record: Held | undefined) {
    if (!this.isSent)
      this.drop([...this.entries.keys()].filter((key) => isSame(key, this.entries.get(key), this.recorded[key])));
    this.record = record;
  }

  @action markSent() {
    this.sent = new Map(this.entries);
  }

  /** He knows what has become of it. */
  @action settle() {
    this.sent = undefined;
  }

  private valuesIn(record: Held | undefined): Values {
    const { shape } = this;
    const extension = shownValues(shape.extension?.() ?? {}, record && shape.extensionOf?.(record));
    const values = shownValues(shape.input(), record);
    return { ...shape.partsOf?.(values), ...extension, ...values } as Values;
  }

  /** Each value is looked up when it is read, so a key press draws only its own row again. */
  private viewOf<Template extends object>(template: Template) {
    const members = Object.keys(template).map((key) => [key, { enumerable: true, get: () => this.valueOf(key) }]);
    return Object.defineProperties({}, Object.fromEntries(members)) as Template;
  }
}

/** Whether both mean the same. Of a value that the platform hides in part, the rest must be the same. */
function isSame(key: string, value: unknown, held: unknown) {
  if (key === 'customAttachment') return filesOf(value as CustomAttachment[]) === filesOf(held as CustomAttachment[]);
  const [text = '', shown = ''] = [value, held].map((one) => comparable(String(one ?? '').trim()).toUpperCase());
  return text === shown || (shown.includes('*') && shown.split('*').every((part) => text.includes(part)));
}

/** The platform may write a day with leading zeros and a time, and a weight with all its decimals. */
function comparable(text: string) {
  if (/^\d+\.\d+$/.test(text)) return String(Number(text));
  return (/^\d{4}-\d\d?-\d\d?([ T]|$)/.test(text) && formatDate(text)) || text;
}

const filesOf = (attachments: readonly CustomAttachment[] | null | undefined) =>
  (attachments ?? [])
    .flatMap(({ values }) => values || [])
    .sort()
    .join();
