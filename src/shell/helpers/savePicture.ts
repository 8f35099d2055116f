import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';

/** Tells the driver whether his picture has got into the album. Gives its address, or nothing after a failure. */
export async function savePicture(save: () => Promise<string>) {
  const loading = Toast.loading(t('appDriverHint:toast.loading' /* 加载中··· */));
  try {
    const uri = await save();
    Toast.success(t('appDriverHint:toast.shop45' /* 二维码保存成功 */));
    return uri;
  } catch {
    Toast.fail(t('appDriverHint:toast.shop61' /* 二维码保存失败 */));
    return undefined;
  } finally {
    loading.hide();
  }
}
