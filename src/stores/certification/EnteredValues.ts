import { action, computed, observable, observableRef } from 'mobx';
import { formatDate } from 'orvik-app-basic-module/dates';
import type { AuditState, CustomAttachment } from '@/model/api';
import { maskIn, shownValues } from './shownValues';

type Values = Readonly<Record<string, unknown>>;

/** How the platform's record of some papers becomes the values of a form. */
export interface PapersShape<Held, Input, Extension> {
  /** The empty input. Only its keys are taken from a record, so an optional one must be there, too, as undefined. */
  input(): Input;
  /** The nested record of further pages and dates: `extension` gives an empty one, `extensionOf` the platform's. */
  extension?(): Extension;
  extensionOf?(record: Held): object | null | undefined;
  /** Parts of these values that have rows of their own, such as the street of an address. */
  partsOf?(values: Input): object;
  /** A record that was never submitted fills the form too. */
  showsDraft?: boolean;
}

/**
 * The driver's entries in a form. They lie over the platform's record of his papers, which may change at any time: by
 * his own submission, on his other phone, or by the operator.
 */
export class EnteredValues<Held extends { auditState: AuditState }, Input extends object, Extension extends object> {
  /** The record's values, with the entries over them. */
  readonly input: Readonly<Input>;
  readonly extension: Readonly<Extension>;
  @observableRef private accessor held: Held | undefined;
  private readonly entries = observable.map<string, unknown>({}, { deep: false });
  /** The entries that were submitted, until the driver has been told whether the platform has them. */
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

  /** What is sent: the form's values, and what photos have told besides, which the platform takes, too. */
  get body(): Input {
    const besides = [...this.entries].filter(([key]) => !(key in this.recorded));
    return { ...Object.fromEntries(besides), ...this.input };
  }

  /** Whether a record already has all that the driver has entered. */
  areHeldIn(record: Held | undefined) {
    const held = record === this.record ? this.recorded : this.valuesIn(record);
    return [...this.entries].every(([key, value]) => {
      // A masked value in the record can only be the driver's if he has sent exactly this entry.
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
   * Puts the entries over a newer record. An entry that equals the old record changes nothing, and is dropped. But not
   * while the result of a submission is unknown: the platform may have saved another value, so the old one is a change.
   */
  @action layOver(record: Held | undefined) {
    if (!this.isSent)
      this.drop([...this.entries.keys()].filter((key) => isSame(key, this.entries.get(key), this.recorded[key])));
    this.record = record;
  }

  @action markSent() {
    this.sent = new Map(this.entries);
  }

  /** Called when the driver has been told what has become of his submission. */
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

/** Whether both values mean the same. Of a masked value only the visible parts are compared. */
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
