/**
 * What the bundler makes of `import()`. In a browser, what two screens share lies in one further file, which the first of them
 * brings along, so that the start does not wait for it.
 */
const asyncRequire = require('expo/internal/async-require-module');

const sharedCode = globalThis.document?.querySelector('meta[name="shared-code"]')?.content;

async function withSharedCode(moduleId, paths, name) {
  asyncRequire.prefetch(moduleId, paths);
  await globalThis.__loadBundleAsync(sharedCode);
  return asyncRequire(moduleId, paths, name);
}

module.exports = sharedCode ? withSharedCode : asyncRequire;
