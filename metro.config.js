const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

config.resolver.blockList = ['dist', 'test-results'].map((folder) => new RegExp(`^${path.join(__dirname, folder)}`));
// Chinese texts stay as they are: escaped they would take twice the room.
config.transformer.minifierConfig.output = { ...config.transformer.minifierConfig.output, ascii_only: false };

module.exports = config;
