import { appProfile } from '../../utils/appProfile';

export const colors = {
  theme: appProfile.themeColor,
  /** The theme colour where it is text on white: darker, so that it can be read in the sun. */
  themeText: '#b35c00',
  page: '#f7f7f7',
  text: '#333',
  textSoft: '#666',
  placeholder: '#767676',
  separator: '#f5f5f5',
  line: '#e8e8e8',
  alert: '#e8543f',
  backdrop: 'rgba(0,0,0,0.4)',
} as const;
