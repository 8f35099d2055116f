import './environment';

export type { HubMessage } from './hub';
export type { Platform } from './platform';
export { type PlatformOptions, startPlatform } from './start';
export type { Switch, SwitchAnswer } from './switches';
