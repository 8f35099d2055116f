const { writeFileSync } = require('node:fs');
const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

config.resolver.blockList = ['dist', 'test-results'].map(
  (folder) => new RegExp(`^${path.join(__dirname, folder).replace(/[\\^$.*+?()[\]{}|]/g, '\\$&')}`),
);
// The settings of a build are written into the code, so what was compiled with others must not be used again.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort(),
);
// Chinese texts stay as they are: escaped they would take twice the room.
config.transformer.minifierConfig.output = { ...config.transformer.minifierConfig.output, ascii_only: false };

config.transformer.asyncRequireModulePath = path.join(__dirname, 'src/platform/asyncRequire');

// `scripts/buildSite.ts` cuts the browser's bundle into files, and must know for that who imports whom.
if (process.env.MODULE_LIST) {
  const serialize = config.serializer.customSerializer;
  config.serializer.customSerializer = Object.assign(async (entry, prelude, graph, options) => {
    // First, since it shakes the graph.
    const bundle = await serialize(entry, prelude, graph, options);
    const idOf = (file) => options.createModuleId(file, { platform: 'web', environment: 'client' });
    const modules = [...graph.dependencies.values()].map((module) => {
      const imported = [...module.dependencies.values()].filter(({ absolutePath }) => absolutePath);
      const ids = (isLate) =>
        imported.filter(({ data }) => Boolean(data.data.asyncType) === isLate).map((one) => idOf(one.absolutePath));
      const source = path.relative(__dirname, module.path).replaceAll(path.sep, '/');
      return { id: idOf(module.path), source, imports: ids(false), lateImports: ids(true) };
    });
    writeFileSync(process.env.MODULE_LIST, JSON.stringify(modules));
    return bundle;
  }, serialize);
}

// `Animated` brings its own `FlatList` and `SectionList` into a browser's start, and nothing draws either.
const isAnimatedList = (origin, name) =>
  origin.includes('react-native-web') && /Animated(Flat|Section)List$/.test(name);

config.resolver.resolveRequest = (context, name, platform) => {
  if (isAnimatedList(context.originModulePath, name)) return { type: 'empty' };
  // The benchmark builds a second page on the same libraries, to compare the client with.
  const otherEntry = name.includes('src/start/index') && process.env.OTHER_ENTRY;
  return context.resolveRequest(context, otherEntry || name, platform);
};

module.exports = config;
