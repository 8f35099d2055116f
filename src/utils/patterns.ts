/** No field holds a longer text, and a careless pattern could take seconds over one. */
const LONGEST_TESTED = 1000;

const BETWEEN_SLASHES = /^\/(.*)\/([dgimsuvy]*)$/s;

const compiled = new Map<string, RegExp | undefined>();

/** A pattern is written as text alone, or between slashes with flags behind them. Nothing for a text that is none. */
export function compilePattern(text: string) {
  if (!compiled.has(text)) compiled.set(text, compile(text));
  return compiled.get(text);
}

/** A value that is missing is tested as the empty text. */
export function matches(pattern: RegExp, value: unknown) {
  const text = String(value ?? '');
  return text.length <= LONGEST_TESTED && pattern.test(text);
}

function compile(text: string) {
  const [, source = text, flags = ''] = BETWEEN_SLASHES.exec(text) ?? [];
  try {
    // With "g" or "y" a pattern would remember where its last test ended.
    return new RegExp(source, flags.replace(/[^imsu]/g, ''));
  } catch {
    return undefined;
  }
}
