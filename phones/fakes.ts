/**
 * What stands for the phone's native side, beyond the fakes that Jest's preset brings. A library that fails here with
 * "Cannot find native module" gets a `fake` below.
 */
import './redraws';
import type { CameraViewProps } from 'expo-camera';
import { Dimensions, Linking, NativeModules, Platform, StatusBar } from 'react-native';
import { display, files, network, UploadRequest } from './device';
import { watched } from './touched';

// A start with nothing compiled yet takes its time on a busy machine.
jest.setTimeout(600_000);

// For the same reason no request may time out.
jest.mock('@/net/HttpClient', () => {
  const actual = jest.requireActual<typeof import('../src/net/HttpClient')>('@/net/HttpClient');
  return {
    ...actual,
    HttpClient: class extends actual.HttpClient {
      override readonly handleTimeout = () => 600_000;
    },
  };
});

Object.assign(globalThis, {
  fetch: network.fetch,
  // biome-ignore lint/suspicious/noReactNativeDeepImports: it is a global only on a phone.
  FormData: require('react-native/Libraries/Network/FormData').default,
  XMLHttpRequest: UploadRequest,
});
// The hub's library would recognise Node by this, and connect in Node's way.
Object.defineProperty(process, 'release', { value: undefined });

// Animations end at once: only a phone's native side would know where a moving view is meanwhile.
Object.defineProperty(Platform, 'isDisableAnimations', { value: true });

const { width, height, scale, above, below } = display;
Dimensions.set({ window: { width, height, scale, fontScale: 1 } });
StatusBar.currentHeight = above;
jest.mocked(NativeModules.RNCSafeAreaContext.getConstants).mockReturnValue({
  initialWindowMetrics: {
    frame: { x: 0, y: 0, width, height },
    insets: { top: above, right: 0, bottom: below, left: 0 },
  },
});

jest.mocked(Linking.openURL).mockResolvedValue(true);

jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);

// Jest lacks the bundler's `require.context`, which gives a whole folder.
jest.mock('@/shell/base/pictureSource', () => ({
  pictureSource: (path: string) => jest.requireActual(`../public/images/${path}`),
}));

/** Replaces a library, and notes its calls: some must wait until the driver has agreed to the privacy notice. */
const fake = (library: string, make: () => object) => jest.doMock(library, () => watched(library, make()));

fake('expo-crypto', () => ({
  getRandomBytes: (length: number) => crypto.getRandomValues(new Uint8Array(length)),
  randomUUID: () => crypto.randomUUID(),
  CryptoDigestAlgorithm: {},
  digestStringAsync: async () => 'digest',
}));

fake('expo-network', () => ({
  getNetworkStateAsync: async () => ({ isConnected: true }),
  addNetworkStateListener: () => ({ remove() {} }),
}));

fake('expo-location', () => ({
  Accuracy: {},
  getForegroundPermissionsAsync: async () => ({ granted: true }),
  getLastKnownPositionAsync: async () => null,
  getCurrentPositionAsync: async () => ({ coords: { longitude: 117.07, latitude: 36.66 } }),
  reverseGeocodeAsync: async () => [{ region: '山东省', city: '济南市', district: '历下区', street: '经十路' }],
}));

fake('expo-intent-launcher', () => ({ startActivityAsync: jest.fn() }));

fake('expo-speech', () => ({ speak: jest.fn() }));

fake('react-native-webview/lib/NativeRNCWebViewModule', () => ({}));

fake('expo-asset', () => ({
  Asset: {
    fromModule: () => ({
      async downloadAsync() {
        files.set('file:///asset', new Uint8Array(1));
        return { localUri: 'file:///asset' };
      },
    }),
  },
}));

fake('expo-media-library', () => ({
  getPermissionsAsync: async () => ({ granted: false, canAskAgain: true }),
  requestPermissionsAsync: jest.fn(async () => ({ granted: true })),
  Asset: { create: jest.fn() },
}));

fake('react-native-view-shot', () => ({ captureRef: async () => '/snapshot.jpg', releaseCapture() {} }));

/** A video of a minute, which has loaded at once. */
fake('expo-video', () => {
  const { createElement, useState } = require('react');
  const player = () => ({
    status: 'readyToPlay',
    duration: 60,
    play() {},
    pause() {},
    addListener: () => ({ remove() {} }),
  });
  return { useVideoPlayer: () => useState(player)[0], VideoView: () => createElement('VideoView') };
});

fake('expo-sharing', () => ({ shareAsync: jest.fn(async () => {}) }));

fake('expo-file-system', () => require('./fileSystem'));

/** The driver picks the newest file. */
fake('expo-image-picker', () => ({
  ...jest.requireActual('expo-image-picker'),
  getCameraPermissionsAsync: async () => ({ granted: true }),
  requestCameraPermissionsAsync: async () => ({ granted: true }),
  launchImageLibraryAsync: async () => ({ assets: [{ uri: [...files.keys()].at(-1) }] }),
}));

/** The camera starts at once, and sees the newest file. */
fake('expo-camera', () => {
  const { createElement, useEffect, useImperativeHandle } = require('react');
  return {
    CameraView({ ref, style, onCameraReady }: CameraViewProps & { ref: unknown }) {
      useImperativeHandle(ref, () => ({ takePictureAsync: async () => ({ uri: [...files.keys()].at(-1) }) }));
      useEffect(() => onCameraReady?.(), []);
      return createElement('CameraView', { style });
    },
  };
});

/** A picture stays as it is. */
fake('expo-image-manipulator', () => ({
  SaveFormat: { JPEG: 'jpeg' },
  ImageManipulator: {
    manipulate(uri: string) {
      const size = { width: 800, height: 600 };
      return {
        crop() {},
        resize() {},
        renderAsync: async () => ({ ...size, saveAsync: async () => ({ ...size, uri }) }),
      };
    },
  },
}));
