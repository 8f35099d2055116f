import type { LanguageInfo, TextSet } from '../../src/i18n/I18nManager';
import type login from '../../src/i18n/tables/login.json';

const language = (name: string, displayName: string, isDefault: boolean): LanguageInfo => ({
  name,
  displayName,
  icon: null,
  isDefault,
  isDisabled: false,
  isRightToLeft: false,
});

type TabTitle = 'scene.tab_21_1' | 'scene.tab_21_2' | 'scene.tab_21_3' | 'scene.tab_29' | 'scene.tab_33';

const english: Record<keyof typeof login.texts | TabTitle, string> = {
  'login.pwdLogin': 'Password',
  'login.smsLogin': 'SMS code',
  'login.pwdAndSmsLogin': 'Password and SMS code',
  'login.readAndAgree': 'I have read and accept the',
  'login.registerAgreement': ' User Agreement ',
  'login.give': 'and the',
  'login.privacyAgreement': ' Privacy Policy ',
  'login.term': '',
  'login.inputPhone': 'Mobile number',
  'login.inputPwd': 'Password',
  'login.inputSmsCode': 'Verification code',
  'login.submitText': 'Log in',
  'login.forgetPwd': 'Forgot password',
  'login.registerNow': 'Sign up',
  'login.otherLogin': 'Other ways to log in',
  'login.skip': 'Skip',
  'login.loginTips': 'Hello, please log in!',
  'scene.tab_21_1': 'Shop',
  'scene.tab_29': 'Orders',
  'scene.tab_21_2': 'Tasks',
  'scene.tab_21_3': 'Bills',
  'scene.tab_33': 'Me',
};

const languages = [language('zh-CN', '中文', true), language('en-US', 'English', false)];

/** The client has all Chinese texts itself. */
export const textSet = (culture: string | undefined): { languages: LanguageInfo[]; values: TextSet } => ({
  languages,
  values: culture === 'en-US' ? { appDriverUi: english } : {},
});
