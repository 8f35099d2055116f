import { NavigationContext } from '@react-navigation/native';
import { use } from 'react';

/**
 * Gives a test of whether the own scene is the one on top. A page goes on running below other scenes and while its
 * own is closing; what it says then must not close another one.
 */
export function useIsOnTop() {
  const navigation = use(NavigationContext);
  return () => navigation?.isFocused() ?? true;
}
