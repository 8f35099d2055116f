import { appProfile } from '../../utils/appProfile';

export const colors = {
  theme: appProfile.themeColor,
  /** The theme colour where it is text on white: darker, so that it can be read in the sun. */
  themeText: '#b35c00',
  /** Something runs out soon, or must be filled in. */
  warning: '#FF6461',
  /** Something has run out, or may be left out. */
  faded: '#999999',
  plateBlue: '#2B76E4',
  plateGreen: '#26C44B',
  themeLight: '#fff9f3',
  disabled: '#e1e1e1',
  page: '#f7f7f7',
  text: '#333',
  textSoft: '#666',
  placeholder: '#767676',
  separator: '#f5f5f5',
  line: '#e8e8e8',
  alert: '#e8543f',
  redDot: '#FF1F37',
  backdrop: 'rgba(0,0,0,0.4)',
} as const;
