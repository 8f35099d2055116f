import type { ImageSourcePropType, TextStyle } from 'react-native';
import { Actions } from '../../shell/base/Actions';
import { Images } from '../../shell/base/Images';
import { colors } from '../../shell/base/theme';
import { ChannelConfig } from '../../utils/appProfile';

/** What a skin of the home tabs decides for screens of other features. */
export interface UITemplate {
  getTabbarSelectedColor(): TextStyle;
  /** The look of the wallet card. */
  getBankInfo(): { bankBg: ImageSourcePropType; bankText: TextStyle; btnColor: TextStyle };
  /** Opens the message centre. */
  skipMessage(): void;
}

const UITemplate1: UITemplate = {
  getTabbarSelectedColor: () => ({ color: colors.theme }),
  getBankInfo: () => ({ bankBg: Images.newdriver.youka, bankText: {}, btnColor: {} }),
  skipMessage: () => Actions.push('MessageScreen'),
};

const templates: Record<string, UITemplate> = { '1': UITemplate1 };

export const UITemplateManager = {
  getUITemplate: () => templates[ChannelConfig.uiTemplate] ?? UITemplate1,
};
