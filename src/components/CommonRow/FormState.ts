import { action, observable } from 'mobx';
import type { Failure } from 'orvik-app-basic-module';
import type { ScrollView, TextInput, View } from 'react-native';
import { type RequestPair, RequestRunner } from '@/shell/base/RequestRunner';
import { FormErrorMapper, type FormRowError } from '@/stores/forms/FormErrorMapper';
import { checkedValue, checkStatus } from './checks';
import { faultOfLength, inputOptionsOf } from './inputOptions';
import { type CommonRowProps, type FormButtonConfig, type FormRef, type FormRowConfig, isFieldRow } from './rows';
import { isPassShowRules } from './visibility';

/** The keyboard opens when the scrolling has ended. */
const FOCUS_DELAY = 500;

/** A row with a key that stays the same from one drawing to the next. */
export interface KeyedRow {
  key: string;
  row: FormRowConfig;
}

/** A row goes by its name; without a name of its own, by its place. */
export function keyedRows(rows: readonly FormRowConfig[] = []): KeyedRow[] {
  const names = rows.map(({ name }) => name);
  return names.map((name, index) => ({
    key: name && names.indexOf(name) === index ? name : `#${index}`,
    row: rows[index] as FormRowConfig,
  }));
}

/** What a form remembers beside its rows: their faults, and where they are. Each row observes only its own entries. */
export class FormState implements FormRef {
  props: CommonRowProps = {};
  scrollView: ScrollView | null = null;
  content: View | null = null;
  readonly views = new Map<string, View | null>();
  readonly inputs = new Map<string, TextInput | null>();

  /** The server's messages by row. A corrected row keeps its entry without a message, or a hidden row would vanish. */
  private readonly serverErrors = observable.map<string, string | undefined>();
  /** The one row that failed the last check, and the value with which it failed. */
  private readonly failed = observable.map<string, { tips: string; value: string }>();
  /** The names of the rows that the driver has changed. */
  private readonly changed = new Set<string>();
  private focusTimer: ReturnType<typeof setTimeout> | undefined;
  /** The request that an earlier page with this form is still sending, if both have the same store's runner. */
  private readonly earlier: RequestPair | undefined;

  constructor(readonly runner = new RequestRunner()) {
    this.earlier = runner.running;
  }

  /** The form is locked while it is being sent, as a correction would be lost. */
  get isLocked() {
    const { running } = this.runner;
    return running !== undefined && running !== this.earlier;
  }

  isShown({ key, row }: KeyedRow) {
    return this.serverErrors.has(key) || isPassShowRules(row);
  }

  /** Undefined for a row without an error. The message of an error may be empty. */
  errorOf({ key, row }: KeyedRow) {
    const failure = this.failed.get(key);
    // The value may also be corrected without the driver, for example by a recognised photo.
    return failure?.value === String(checkedValue(row)) ? failure.tips : this.serverErrors.get(key);
  }

  @action onChange(name: string, value: unknown, index: number | string = 0) {
    this.changed.add(name);
    this.props.valueChangedHandler?.(name, value, index);
    this.failed.clear();
    for (const { key, row } of keyedRows(this.props.array)) {
      if (row.name === name && this.serverErrors.has(key)) this.serverErrors.set(key, undefined);
    }
  }

  /** Checks the shown rows in order and leads the driver to the first that fails. */
  @action checkParam() {
    const rows = keyedRows(this.props.array);
    this.failed.clear();
    for (const { key, row } of rows.filter((keyed) => this.isShown(keyed))) {
      const fault = this.lengthFaultOf(row);
      const { isPassed, tips = '' } = fault ? { isPassed: false, tips: fault } : checkStatus(row);
      if (isPassed) continue;
      this.failed.set(key, { tips, value: String(checkedValue(row)) });
      this.scrollTo(key);
      this.focusLater(key);
      return false;
    }
    return rows.length > 0;
  }

  /** Replaces the server's errors, and scrolls once to the first of them. */
  @action showServerState(errors?: readonly FormRowError[]) {
    const rows = keyedRows(this.props.array).filter(({ row }) => isFieldRow(row));
    const messages = (Array.isArray(errors) ? errors : []).flatMap(({ serverName, errMsg }) =>
      rows.filter(({ row }) => row.serverName === serverName).map(({ key }): [string, string] => [key, errMsg]),
    );
    this.failed.clear();
    for (const key of this.serverErrors.keys()) this.serverErrors.set(key, undefined);
    this.serverErrors.merge(messages);
    if (messages[0]) this.scrollTo(messages[0][0]);
  }

  dealCatch(failure: Failure) {
    this.showServerState(FormErrorMapper.dealCatch(failure, this.props.array ?? []));
  }

  /** The checks before a button acts: first the pictures, then the rows, then the page's own `isCanRequest`. */
  gate({ isCanRequest, checkImage }: FormButtonConfig, next: () => void) {
    this.tidy();
    if (!isCanRequest) next();
    else if ((!checkImage || checkImage()) && this.checkParam()) isCanRequest(next);
  }

  /** Shows why a button's request has failed. True if the driver can now read the reason at a row. */
  explain({ defaultCatch, dealCatch }: FormButtonConfig, failure: Failure) {
    const isInvalid = failure.why === 'invalid';
    if (isInvalid) this.showServerState([]);
    if (defaultCatch) this.dealCatch(failure);
    else dealCatch?.(failure, this.props.array ?? []);
    return isInvalid && [...this.serverErrors.values()].some((message) => message !== undefined);
  }

  /** If the driver opens an input himself, the focus no longer moves to the row that has failed. */
  onFocusText() {
    clearTimeout(this.focusTimer);
    this.props.onFocusText?.();
  }

  dispose() {
    clearTimeout(this.focusTimer);
  }

  /** Cleans the platform's own values, which may contain what no row accepts, such as a blank that nobody can see. */
  @action private tidy() {
    for (const keyed of keyedRows(this.props.array)) {
      const { row } = keyed;
      if (row.rowType !== 'input' || row.editable === false || !this.isShown(keyed)) continue;
      const { name = '', initValue } = row;
      if (typeof initValue !== 'string') continue;
      const text = inputOptionsOf(row).read(initValue);
      if (text !== initValue) this.props.valueChangedHandler?.(name, text, 0);
    }
  }

  /** Only what the driver has typed is checked: a value from the platform or a photo may be longer than `maxLength`. */
  private lengthFaultOf(row: FormRowConfig) {
    const isTyped = row.rowType === 'input' && this.changed.has(row.name ?? '');
    return isTyped ? faultOfLength(row, String(row.initValue ?? '')) : undefined;
  }

  /** Measured in the next frame: by then a hidden row has appeared and the error lines have moved the others. */
  private scrollTo(key: string) {
    requestAnimationFrame(() => {
      if (!this.content) return;
      this.views.get(key)?.measureLayout(this.content, (_x, y) => this.scrollView?.scrollTo({ y, animated: true }));
    });
  }

  private focusLater(key: string) {
    clearTimeout(this.focusTimer);
    this.focusTimer = setTimeout(() => this.inputs.get(key)?.focus(), FOCUS_DELAY);
  }
}
