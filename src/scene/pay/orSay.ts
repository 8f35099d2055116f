import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';
import { isUnanswered } from '@/net/replies';

/** For a failure of which the pipeline has said nothing: the platform's own reason is never covered. */
export const orSay = (text: TextKey) => (reason: unknown) => {
  if (!Toast.tellsOfFailure) Toast.fail(t(text));
  throw reason;
};

/** Like `orSay`, for a request that changes something: without an answer it need not have failed. */
export const orSayRefused = (text: TextKey) => (reason: unknown) =>
  isUnanswered(reason) ? Promise.reject(reason) : orSay(text)(reason);
