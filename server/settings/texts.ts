import { Hono } from 'hono';
import type { LanguageInfo, TextSet } from '@/i18n/I18nManager';
import type login from '@/i18n/tables/login.json';
import { demand, given } from '../needs';

const language = (name: string, displayName: string, isDefault: boolean): LanguageInfo => ({
  name,
  displayName,
  icon: null,
  isDefault,
  isDisabled: false,
  isRightToLeft: false,
});

type TabTitle = 'IntegralShop.tabName' | 'ReceiptPage.tabName' | 'scene.tab_21_2' | 'BillPage.tabName' | 'mine.mine';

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
  'IntegralShop.tabName': 'Shop',
  'ReceiptPage.tabName': 'Orders',
  'scene.tab_21_2': 'Tasks',
  'BillPage.tabName': 'Bills',
  'mine.mine': 'Me',
};

const languages = [language('zh-CN', '中文', true), language('en-US', 'English', false)];

/** The client has all Chinese texts itself. */
const textSet = (culture: string | undefined): { languages: LanguageInfo[]; values: TextSet } => ({
  languages,
  values: culture === 'en-US' ? { appDriverUi: english } : {},
});

/** The texts come without token and envelope. */
export const textRoutes = new Hono().get('/api/services/Auth/ls/get', (c) => {
  demand(c.req.query(), { name: 'appDriver', culture: given });
  return c.json(textSet(c.req.query('culture')));
});
