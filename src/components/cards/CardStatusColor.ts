import { t } from '../../i18n/I18nManager';
import { colors } from '../../shell/base/theme';

const failures = [
  'components.sta_8',
  'components.sta_9',
  'components.sta_10',
  'components.sta_11',
  'components.sta_12',
] as const;

export const CardStatusColor = {
  /** Grey for what has failed or was refused. Lists get no code for these states, only the text. */
  handleStatusColor: (status: string | undefined) =>
    failures.some((key) => t(key) === status) ? colors.faded : colors.theme,
};
