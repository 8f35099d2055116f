import { action, computed, observable, observableRef } from 'mobx';
import { formatDate } from 'orvik-app-basic-module/dates';
import type { CustomAttachment } from '@/model/api';
import { maskIn } from './shownValues';

type Values = Readonly<Record<string, unknown>>;

/**
 * What a driver has entered over the platform's record of his papers. The record may change beneath it at any time: by
 * his own submission, by his other phone, or by the operator.
 */
export class EnteredValues<Held extends object> {
  /** The platform's record; none before the first submission. */
  @observableRef accessor record: Held | undefined;
  private readonly entries = observable.map<string, unknown>({}, { deep: false });
  private sent: ReadonlyMap<string, unknown> = new Map();
  /** What he has sent without an answer, until he is told whether it has come. */
  @observableRef private accessor inDoubt: ReadonlyMap<string, unknown> = new Map();
  /** After a lost answer the platform may hold what he takes back, so the old value is an entry, too. */
  hasLostAnswer = false;
  /** Since he pressed last, a record has taken the place of an entry that it does not have. */
  private hasLostEntries = false;

  /** `valuesIn` gives a record's values by the names under which they are entered. */
  constructor(
    private readonly valuesIn: (record: Held | undefined) => Values,
    record: Held | undefined,
  ) {
    this.record = record;
  }

  @computed get recorded() {
    return this.valuesIn(this.record);
  }

  valueOf(key: string) {
    return this.entries.has(key) ? this.entries.get(key) : this.recorded[key];
  }

  /** What photos have told beside the rows. No record has it. */
  get besides() {
    return Object.fromEntries([...this.entries].filter(([key]) => !(key in this.recorded)));
  }

  @computed get areHeld() {
    return this.areHeldIn(this.record);
  }

  /** Whether a record has all that he has entered. */
  areHeldIn(record: Held | undefined, sent = this.inDoubt) {
    const held = record === this.record ? this.recorded : this.valuesIn(record);
    return [...this.entries].every(([key, value]) => {
      // What the platform hides in part can be his only if he has sent just that.
      const hidden = record && sent.get(key) === value ? maskIn(record, key) : undefined;
      return !(key in held) || isSame(key, value, held[key] ?? hidden);
    });
  }

  /** Whether a record will show that it has them. Over a value that is hidden in part, it looks the same as before. */
  get canBeSeen() {
    return !this.areHeldIn(this.record, this.entries);
  }

  @action write(changes: object) {
    for (const [key, value] of Object.entries(changes)) this.entries.set(key, value);
  }

  @action drop(keys: readonly string[]) {
    for (const key of keys) this.entries.delete(key);
  }

  /** Lays the entries over a newer record. What he has taken back, or only passed over, is none. */
  @action layOver(record: Held | undefined) {
    for (const [key, value] of [...this.entries])
      if (!this.hasLostAnswer && isSame(key, value, this.recorded[key])) this.entries.delete(key);
    this.record = record;
  }

  /** Shows a record as it stands. What he has entered is out of date. */
  @action giveWayTo(record: Held | undefined) {
    this.record = record;
    this.hasLostEntries ||= !this.areHeld;
    this.entries.clear();
  }

  /** He submits them. */
  noteSent() {
    this.sent = new Map(this.entries);
    this.hasLostEntries = false;
  }

  /** Nobody knows whether what he has submitted has come. */
  @action doubt() {
    // What he had only passed over, or set back, before he submitted is no entry.
    this.layOver(this.record);
    this.hasLostAnswer = true;
    this.inDoubt = this.sent;
  }

  /** Whether the record has all that he has entered until now, also since he submitted. */
  get haveCome() {
    return this.areHeld && !this.hasLostEntries;
  }

  /** He reads that they have not come. */
  @action endDoubt() {
    this.inDoubt = new Map();
  }
}

/** Of what the platform hides in part, the rest must be the same. */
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
