import type { ComponentType } from 'react';
import type { ImageSourcePropType, TextStyle } from 'react-native';
import { uiChannel } from '@/shell/base/theme';

export type TabName = 'shop' | 'receipt' | 'task' | 'bill' | 'mine';

export type TabScreen = ComponentType & { preload?(): void };

/** A skin of the home tabs. It contains all that differs between the skins on screens that both of them use. */
export interface UITemplate {
  getTabbarItemData(): Record<TabName, TabScreen>;
  /** The wallet card's picture, and the look of the texts on a dark one. */
  getBankInfo(): { bankBg: ImageSourcePropType; bankText?: TextStyle };
  /** Opens the message centre. */
  skipMessage(): void;
}

let uiTemplate: UITemplate;

/** The skin in force. */
export const UITemplateManager = {
  /** The templates import scenes, which components may not do, so they are handed in. Other channels have the first. */
  register(templates: { '1': UITemplate; [channel: string]: UITemplate | undefined }) {
    uiTemplate = templates[uiChannel] ?? templates['1'];
  },
  getUITemplate: () => uiTemplate,
};
