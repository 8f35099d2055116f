import { readFileSync } from 'node:fs';

const names = readFileSync(require.resolve('./appProfile'), 'utf8').match(/EXPO_PUBLIC_[A-Z]\w*/g) ?? [];

function profileWith(value: string | undefined) {
  for (const name of names) {
    if (value === undefined) delete process.env[name];
    else process.env[name] = value;
  }
  jest.resetModules();
  const { appProfile, ChannelConfig, buildSwitches } = require('./appProfile');
  return { appProfile, ChannelConfig, buildSwitches };
}

test('a setting that is set to nothing keeps its default', () => {
  const usual = profileWith(undefined);
  expect(usual.ChannelConfig.mapChannel).toBe('baidu');
  expect(profileWith('')).toEqual(usual);
});
