import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';

/** Tells the driver whether his picture has got into the album. Gives its address, or nothing after a failure. */
export async function savePicture(save: () => Promise<string>) {
  const loading = Toast.loading(t('appDriverHint:toast.loading'));
  try {
    const uri = await save();
    Toast.success(t('appDriverHint:toast.shop45'));
    return uri;
  } catch {
    Toast.fail(t('appDriverHint:toast.shop61'));
    return undefined;
  } finally {
    loading.hide();
  }
}
