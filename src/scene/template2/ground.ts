import { gradient } from '@/shell/base/theme';

/** Behind every page of the second template. */
export const ground = gradient('#C5DAF9, #FFFFFF');
