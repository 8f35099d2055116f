import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { isSurelySaved } from '@/platform/album';

/** Tells the driver whether his picture has got into the album. Gives its address, or nothing after a failure. */
export async function savePicture(save: () => Promise<string>) {
  const loading = Toast.loading(t('appDriverHint:toast.loading' /* 加载中··· */));
  try {
    const uri = await save();
    if (isSurelySaved) Toast.success(t('appDriverHint:toast.shop45' /* 二维码保存成功 */));
    else Toast.plain(t('labels.lookForPicture' /* 请查看相册，如没有图片，请截屏保存 */));
    return uri;
  } catch {
    Toast.fail(t('appDriverHint:toast.shop61' /* 二维码保存失败 */));
    return undefined;
  } finally {
    loading.hide();
  }
}
