import { NativeModules, Platform } from 'react-native';
import { buildSwitches } from '@/utils/appProfile';
import { consent } from './consent';
import type { TaxKit } from './taxKit';

export const taxKit: TaxKit = {
  channel: buildSwitches.tax_channel,
  runsHere: Platform.OS === 'android',
  async call(name, ...record): Promise<never> {
    const { ReportMethod, PermissionsMethod } = NativeModules;
    if (!consent.isGranted) throw new Error('The driver has not agreed to the privacy notice.');
    if (name === 'requestPermissions') return PermissionsMethod?.requestLJPermissions() as never;
    // The operator has chosen a tax platform, so he must hear that nothing reaches it.
    if (!ReportMethod) throw new Error('This build has no tax kit.');
    return ReportMethod[name](...record) as never;
  },
};
