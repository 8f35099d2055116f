import '../net/textSet';
import './sessionStores';
import { registerRootComponent } from 'expo';
import { BugsnagHelper } from 'orvik-app-basic-module';
import { connectRefusedToken } from '../net/replies';
import { createCrashReporter } from '../platform/crashReporter';
import { session } from '../shell/base/session';
import { AppInit } from './AppInit';
import { Root } from './Root';

BugsnagHelper.connect(createCrashReporter);

connectRefusedToken(() => {
  session.end();
  AppInit.toLogin();
});

registerRootComponent(Root);
