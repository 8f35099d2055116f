interface SettingRow {
  readonly type: 'compare' | 'compareNot' | 'split' | 'contain' | 'value';
  readonly value?: string;
  readonly localKey: string;
  readonly default: unknown;
}

/** Fields of a table of settings, each with the type of its default. */
export type SettingFields<Row extends SettingRow> = {
  [Key in Row['localKey']]: Widened<Extract<Row, { localKey: Key }>['default']>;
};

type Widened<Value> = Value extends boolean
  ? boolean
  : Value extends number
    ? number
    : Value extends string
      ? string
      : Value;

export const defaultsOf = <Row extends SettingRow>(rows: readonly Row[]) =>
  Object.fromEntries(rows.map((row) => [row.localKey, row.default])) as SettingFields<Row>;

/** What a row's field becomes; a value that was not sent counts as no text. */
export function settingValue({ type, value: operand = '', default: initial }: SettingRow, sent: unknown) {
  const isMissing = sent === undefined || sent === null;
  const value = isMissing ? '' : String(sent);
  switch (type) {
    case 'compare':
      return value === operand;
    case 'compareNot':
      return value !== operand;
    case 'contain':
      return isMissing ? initial : value.includes(operand);
    case 'split':
      return isMissing ? initial : (value.endsWith(operand) ? value.slice(0, -operand.length) : value).split(operand);
    case 'value':
      return value;
  }
}
