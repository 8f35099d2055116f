import { Modals } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { Image, Pressable, ScrollView, Text, View } from 'react-native';
import { inBackground } from '@/shell/base/background';
import { rest, startClient } from './client';
import { platform } from './device';
import { expectReadable } from './look';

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
  'cannot reach "展开"': (
    <Pressable>
      <Pressable>
        <Text>展开</Text>
      </Pressable>
    </Pressable>
  ),
  'no such member': <Broken />,
};

test.each(Object.entries(faulty))('a test fails when this is drawn: %s', async (fault, content) => {
  Modals.show({ label: fault, content: () => content });
  await expect(rest()).rejects.toThrow(fault);
});

const long = <Text>运费已到账，请注意查收</Text>;

const unreadable = {
  'lies over "运费': (
    <View>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap' }}>
        {/* Only a phone drops the upper margin here. */}
        <View style={{ alignSelf: 'flex-start', marginVertical: -12, paddingVertical: 12 }}>{long}</View>
      </View>
      {long}
    </View>
  ),
  'leaves its ground below': <View style={{ height: 12, backgroundColor: 'white' }}>{long}</View>,
  'is cut off on the right': (
    <View style={{ width: 90, overflow: 'hidden' }}>
      <View style={{ width: 180 }}>{long}</View>
    </View>
  ),
  'needs more height': <Text style={{ height: 12 }}>运费</Text>,
  'leaves the screen on the left': <View style={{ marginLeft: -900 }}>{long}</View>,
  "lies under the system's lower bar": <View style={{ marginTop: 900 }}>{long}</View>,
};

test.each(Object.entries(unreadable))('a test fails when a text is laid out so that it %s', async (fault, content) => {
  Modals.show({ label: fault, content: () => content });
  await rest();
  await expect(expectReadable()).rejects.toThrow(fault);
});

test.each<[string, () => unknown]>([
  ['console.warn: careful', () => console.warn('careful')],
  ['crash report: Error: swallowed', () => inBackground(Promise.reject(new Error('swallowed')), () => {})],
  ['/api/nobody', () => fetch(`${platform.url}/api/nobody`)],
])('a test fails after %s', async (fault, cause) => {
  cause();
  await expect(rest()).rejects.toThrow(fault);
});
