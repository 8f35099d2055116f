import { type ComponentType, lazy } from 'react';

/** The pages for developers by their address below `/dev/`. */
export const devPages: Record<string, ComponentType> = {
  'widgets/toasts': lazy(() => import('./widgets/Toasts')),
};
