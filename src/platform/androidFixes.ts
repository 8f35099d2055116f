/** A position as Android has it. */
interface AndroidFix {
  longitude: number;
  latitude: number;
  /** In metres. */
  accuracy: number;
  /** In milliseconds. */
  age: number;
}

/** Asks Android itself, since Google's services are missing on many phones. */
export interface AndroidPositions {
  /** The sources that are switched on. */
  sources(): Promise<string[]>;
  lastKnown(): Promise<AndroidFix | null>;
  next(source: string): Promise<AndroidFix | null>;
}

const PRECISE = 50;
const TIME_TO_CHOOSE = 3000;

/** Asks all sources at once. A precise fix wins at once, after three seconds the best so far, and then the first. */
export async function nextFix(positions: AndroidPositions): Promise<AndroidFix> {
  const sources = await positions.sources();
  return new Promise((resolve, reject) => {
    let best: AndroidFix | undefined;
    let isLate = false;
    const settle = () => best && (isLate || best.accuracy <= PRECISE) && resolve(best);
    const searches = sources.map(async (source) => {
      // A source fails e.g. when only a rough position is allowed.
      const fix = await positions.next(source).catch(() => null);
      if (fix && !(best && best.accuracy <= fix.accuracy)) best = fix;
      settle();
    });
    const timer = setTimeout(() => {
      isLate = true;
      settle();
    }, TIME_TO_CHOOSE);
    void Promise.all(searches).then(() => {
      clearTimeout(timer);
      if (best) resolve(best);
      else reject(new Error('No source of positions has one.'));
    });
  });
}
