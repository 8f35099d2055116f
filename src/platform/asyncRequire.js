/** What the bundler makes of `import()`. */
const asyncRequire = require('expo/internal/async-require-module');
const { importLate } = require('./lateCode');

module.exports = (moduleId, paths, name) => importLate(moduleId, async () => asyncRequire(moduleId, paths, name));
