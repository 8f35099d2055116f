import '@/platform/reactAsModule';
import '@/platform/TextFontPatch';
import './sessionStores';
import './modalPanels';
import { registerRootComponent } from 'expo';
import { onReactionError } from 'mobx';
import { BugsnagHelper, connectScenes } from 'orvik-app-basic-module';
import { Platform } from 'react-native';
import { HubConnector } from '@/net/HubConnector';
import { connectRefusedToken } from '@/net/replies';
import { createCrashReporter } from '@/platform/crashReporter';
import { connectExplanations } from '@/platform/explained';
import { Actions } from '@/shell/base/Actions';
import { session } from '@/shell/base/session';
import { AppInit } from './AppInit';
import { hubGap } from './hubGap';
import { hubMethods, receiveHubMessage } from './hubMessages';
import { Root } from './Root';
import { explainPermission } from './texts';

// The log of a phone can be read by others.
if (!__DEV__ && Platform.OS !== 'web')
  for (const level of ['log', 'debug', 'warn', 'error'] as const) console[level] = () => {};

BugsnagHelper.init(createCrashReporter);
onReactionError((error) => BugsnagHelper.notify(error));

connectScenes({
  toMainScreen: Actions.goHome,
  selectDate: (range) => Actions.push('SelectDate', range),
});

connectRefusedToken((token) => {
  // Without a token no session is ended: the visitor may be about to log in.
  if (token) session.end(token);
  AppInit.toLogin();
});

connectExplanations(explainPermission);

HubConnector.addRootRecvListner(receiveHubMessage, hubMethods);
HubConnector.onGap(hubGap.close);

void AppInit.init();
registerRootComponent(Root);
