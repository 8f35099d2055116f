import type { ComponentType } from 'react';
import type { ImageSourcePropType, TextStyle } from 'react-native';
import { uiChannel } from '@/shell/base/theme';

export type TabName = 'shop' | 'receipt' | 'task' | 'bill' | 'mine';

export interface TabbarItem {
  icon: ImageSourcePropType;
  iconSelect: ImageSourcePropType;
  component: ComponentType & { preload?(): void };
}

/** For each row that the My tab can have. */
export type MineRowIcons = Record<
  | 'driver'
  | 'car'
  | 'handCar'
  | 'shipOwner'
  | 'ship'
  | 'payPassword'
  | 'realName'
  | 'version'
  | 'language'
  | 'myCarTeam'
  | 'carTeam',
  ImageSourcePropType
>;

/** A skin of the home tabs: all that differs between the skins for screens that serve both. */
export interface UITemplate {
  getTabbarItemData(): Record<TabName, TabbarItem>;
  getTabbarSelectedColor(): TextStyle;
  /** The look of the wallet card. With a `btnColor` for their texts its buttons are white. */
  getBankInfo(): { bankBg: ImageSourcePropType; bankText?: TextStyle; btnColor?: TextStyle };
  getMineItemIcons(): MineRowIcons;
  /** Opens the message centre. */
  skipMessage(): void;
}

let uiTemplate: UITemplate;

/** The skin in force. */
export const UITemplateManager = {
  /** The templates know the tabs' screens, so they come from above. Any other channel has the first. */
  register(templates: { '1': UITemplate; [channel: string]: UITemplate | undefined }) {
    uiTemplate = templates[uiChannel] ?? templates['1'];
  },
  getUITemplate: () => uiTemplate,
};
