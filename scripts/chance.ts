/** For unit tests in which driver, line and platform act by chance. */

/** Dice whose throws depend only on the seed, so that a failed run can be repeated. */
export function diceOf(seed: number) {
  let state = seed;
  const dice = (sides: number) => {
    state = (state * 48_271) % 2_147_483_647;
    return state % sides;
  };
  const oneOf = <Choice>(...choices: [Choice, ...Choice[]]) => choices[dice(choices.length)] ?? choices[0];
  return { dice, oneOf };
}

/**
 * Lets time pass. Jest's own asynchronous way would take a real moment for each timer. The 25 turns are enough for the
 * promises that a timer sets off.
 */
export async function pass(seconds: number) {
  for (let second = 0; second <= seconds; second++) {
    if (second > 0) jest.advanceTimersByTime(1000);
    for (let turn = 0; turn < 25; turn++) await undefined;
  }
}
