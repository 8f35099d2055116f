import type { View } from 'react-native';

/** Notes where the focus is as a modal opens; the result puts it there again. */
export declare function rememberFocus(): () => void;

/** Gives a modal the focus, unless something in it has taken it. */
export declare function moveFocusInto(frame: View): void;
