import type { View } from 'react-native';

// React Native exports it without a type.
declare module 'react-native' {
  export const unstable_NativeView: typeof View;
}

/** A view without the component that reads `aria-*` for it, which is most of the cost of a picture made of hundreds. */
export { unstable_NativeView as PlainView } from 'react-native';
