import { basicColors } from 'orvik-app-basic-module';
import { appProfile } from '../../utils/appProfile';

export const colors = {
  ...basicColors,
  theme: appProfile.themeColor,
  plateBlue: '#2B76E4',
  plateGreen: '#26C44B',
  themeLight: '#fff9f3',
  disabled: '#e1e1e1',
  separator: '#f5f5f5',
  /** The ground of a highlighted tag. */
  themePale: '#fff1de',
  /** Where goods are loaded. */
  start: '#2fb266',
  carrier: '#4C678F',
  inProgress: '#40a9ff',
  redDot: '#FF1F37',
  /** Over a picture that is being worked on. */
  veil: 'rgba(0,0,0,0.6)',
  backdrop: 'rgba(0,0,0,0.4)',
} as const;
