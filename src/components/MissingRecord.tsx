import { BasicModuleImages, StateView } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { Missing } from '@/shell/base/NeededRecord';

/** Is shown in place of a `NeededRecord` until that is loaded. */
export const MissingRecord = ({ hasFailed, retry }: Missing) =>
  hasFailed ? (
    <StateView
      picture={BasicModuleImages.default.failed}
      button={{ text: t('labels.loadAgain' /* 加载失败，点击重试 */), onPress: retry }}
    />
  ) : (
    <StateView isLoading />
  );
