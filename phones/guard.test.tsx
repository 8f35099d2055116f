import { Modals } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { Image, ScrollView, Text, View } from 'react-native';
import { inBackground } from '@/shell/base/background';
import { rest, startClient } from './client';
import { platform } from './device';

beforeAll(() => startClient());

afterEach(async () => {
  Modals.closeAll();
  await rest();
});

const styled = (style: object) => <View style={[{ flex: 1 }, style]} />;

function Broken(): ReactNode {
  throw new Error('no such member');
}

const faulty = {
  '"0" stands outside of a Text': <View>{0}</View>,
  '<div> is an element of the browser': <div />,
  'whiteSpace: "nowrap"': styled({ whiteSpace: 'nowrap' }),
  'position: "fixed"': styled({ position: 'fixed' }),
  'height: "100vh"': styled({ height: '100vh' }),
  'borderColor: "currentColor"': styled({ borderColor: 'currentColor' }),
  'transform: [{"scale":"NaN"}]': styled({ transform: [{ scale: 0 / 0 }] }),
  'fontFamily: ""': <Text style={{ fontFamily: '' }}>卸货</Text>,
  'gap: "8px"': <ScrollView contentContainerStyle={{ gap: '8px' }} />,
  'incomplete address "/images/a.png"': <Image source={{ uri: '/images/a.png' }} />,
  '"undefined吨" is shown': <Text>{`${undefined}吨`}</Text>,
  'no such member': <Broken />,
};

test.each(Object.entries(faulty))('a test fails when this is drawn: %s', async (fault, content) => {
  Modals.show({ label: fault, content: () => content });
  await expect(rest()).rejects.toThrow(fault);
});

test.each<[string, () => unknown]>([
  ['console.warn: careful', () => console.warn('careful')],
  ['crash report: Error: swallowed', () => inBackground(Promise.reject(new Error('swallowed')), () => {})],
  ['/api/nobody', () => fetch(`${platform.url}/api/nobody`)],
])('a test fails after %s', async (fault, cause) => {
  cause();
  await expect(rest()).rejects.toThrow(fault);
});
