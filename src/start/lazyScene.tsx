import { useNavigation } from '@react-navigation/native';
import type { ComponentType } from 'react';
import { TitleBar } from '@/components/TitleBar';
import { lazyView } from '@/shell/base/lazyView';

/** A screen whose code is loaded when it is first opened. It can be left before that is there. */
export const lazyScene = <Props extends object>(load: () => Promise<{ default: ComponentType<Props> }>) =>
  lazyView(load, WayBack);

const WayBack = () => useNavigation().canGoBack() && <TitleBar />;
