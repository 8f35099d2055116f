const { availableParallelism, totalmem } = require('node:os');

/**
 * How many processes of a kind may run at once: on this share of the processors, and in half of the memory, since the
 * other half is the bundler's and the rest of the machine's. A container may have less memory than its machine.
 *
 * @param {number} share
 * @param {number} gigabytes that each takes
 */
exports.workers = (share, gigabytes) => {
  const memory = Math.min(totalmem(), process.constrainedMemory() || Infinity) / 2 ** 30;
  return Math.max(1, Math.floor(Math.min(availableParallelism() * share, memory / 2 / gigabytes)));
};
