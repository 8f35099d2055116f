import { Platform } from 'react-native';
import { I18nManager, translationDefaultConfig } from '@/i18n/I18nManager';
import { HttpClient } from './HttpClient';
import { UrlConfig } from './serviceConfig';

/** The server's texts come without token and envelope. */
I18nManager.connect(async (culture) => {
  const query = `name=${translationDefaultConfig.baseDir}&culture=${encodeURIComponent(culture)}`;
  const headers: Record<string, string> = Platform.OS === 'android' ? { isapp: 'true' } : {};
  const outcome = await new HttpClient().fetch(`${UrlConfig.APP_API}/api/services/Auth/ls/get?${query}`, { headers });
  return outcome.kind === 'response' ? outcome.text : undefined;
});
