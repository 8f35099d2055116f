import { Platform } from 'react-native';
import { expo } from '../../app.json';

/** The name under which the system knows the client. */
export const applicationId = Platform.OS === 'ios' ? expo.ios.bundleIdentifier : expo.android.package;
