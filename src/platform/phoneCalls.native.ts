import { NativeEventEmitter, NativeModules, Platform } from 'react-native';
import type { CallState, PhoneCalls } from './phoneCalls';

// A build without one of these modules books nothing by telephone.
const { CallStateModule, CallLogMethod, PermissionsMethod } = NativeModules;
const isAndroid = Platform.OS === 'android';

export const phoneCalls: PhoneCalls = {
  async askPermission() {
    if (!isAndroid) return true;
    try {
      await PermissionsMethod.requestPhonePermissions();
      return true;
    } catch {
      return false;
    }
  },

  watch(listener) {
    if (!CallStateModule) return () => {};
    const states = new NativeEventEmitter(CallStateModule).addListener('callState', (state) =>
      listener(state as CallState),
    );
    CallStateModule.start();
    return () => {
      states.remove();
      CallStateModule.stop();
    };
  },

  lastCall: isAndroid ? async () => CallLogMethod.getCallLog() : undefined,
};
