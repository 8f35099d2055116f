const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

config.resolver.blockList = ['dist', 'test-results'].map((folder) => new RegExp(`^${path.join(__dirname, folder)}`));
// The settings of a build are written into the code, so what was compiled with others must not be used again.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort(),
);
// Chinese texts stay as they are: escaped they would take twice the room.
config.transformer.minifierConfig.output = { ...config.transformer.minifierConfig.output, ascii_only: false };

config.transformer.asyncRequireModulePath = path.join(__dirname, 'src/platform/asyncRequire');

// The benchmark builds a second page on the same libraries, to compare the client with.
if (process.env.OTHER_ENTRY) {
  config.resolver.resolveRequest = (context, name, platform) =>
    context.resolveRequest(context, name.includes('src/start/index') ? process.env.OTHER_ENTRY : name, platform);
}

module.exports = config;
