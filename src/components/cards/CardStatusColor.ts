import { FAILED_STATES } from '@/model/statusWords';
import { colors } from '@/shell/base/theme';

export const CardStatusColor = {
  /** Grey for what has failed or was refused. */
  handleStatusColor: (status: string | undefined) => (FAILED_STATES.includes(status) ? colors.faded : colors.themeText),
};
