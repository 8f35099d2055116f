import { hubSamples } from '../../server/message/samples';
import { PlatformState } from '../../server/state';
import { hubMethods } from './hubMessages';

test('the stand-in has a sample of each message, with which a browser test tries it', () => {
  expect(Object.keys(hubSamples(new PlatformState({ push: () => 0 }), '')).sort()).toEqual([...hubMethods].sort());
});
