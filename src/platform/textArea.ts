import type { TextInput, View } from 'react-native';

/** A browser would begin at the front of several lines in which the driver has not been yet. */
export declare function goToEnd(input: TextInput | null): void;

/** Browsers that do not know `fieldSizing`, such as Safari before 26.2, would give an input two lines whatever it holds. */
export declare function fitLines(row: View | null): void;
