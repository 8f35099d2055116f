test('a release for the browser has nothing to install, also when phones take script bundles', async () => {
  process.env.EXPO_PUBLIC_IS_UPDATE = '1';
  const { updater }: typeof import('./updater') = require('./updater');
  expect([updater.appSource, await updater.findScript()]).toEqual([{ kind: 'none' }, undefined]);
});
