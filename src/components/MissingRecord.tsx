import { MissingPlace, OutlinedButton } from 'orvik-app-basic-module';
import { ActivityIndicator } from 'react-native';
import { t } from '@/i18n/I18nManager';
import type { Missing } from '@/shell/base/NeededRecord';
import { colors } from '@/shell/base/theme';

/** Stands in the place of a `NeededRecord` until that has come. */
export const MissingRecord = ({ hasFailed, retry }: Missing) => (
  <MissingPlace>
    {hasFailed ? (
      <OutlinedButton text={t('labels.loadAgain' /* 加载失败，点击重试 */)} onPress={retry} />
    ) : (
      <ActivityIndicator color={colors.theme} aria-label={t('labels.loading' /* 加载中... */)} />
    )}
  </MissingPlace>
);
