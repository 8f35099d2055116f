import { type ComponentType, lazy } from 'react';

/** The pages for developers by their address below `/dev/`. */
export const devPages: Record<string, ComponentType> = {
  'widgets/picker-rows': lazy(() => import('./widgets/PickerRows')),
  'widgets/file-rows': lazy(() => import('./widgets/FileRows')),
  'widgets/small-fields': lazy(() => import('./widgets/SmallFields')),
  'widgets/basics': lazy(() => import('./widgets/Basics')),
  'widgets/lists': lazy(() => import('./widgets/Lists')),
  'widgets/long-lists': lazy(() => import('./widgets/LongLists')),
  'widgets/wheels': lazy(() => import('./widgets/Wheels')),
  'widgets/cards': lazy(() => import('./widgets/Cards')),
  'widgets/page-chrome': lazy(() => import('./widgets/PageChrome')),
  'widgets/pages': lazy(() => import('./widgets/Pages')),
  'widgets/kit': lazy(() => import('./widgets/Kit')),
  'widgets/tabs': lazy(() => import('./widgets/Tabs')),
  'widgets/web': lazy(() => import('./widgets/WebPages')),
  'widgets/dialogs': lazy(() => import('./widgets/Dialogs')),
  'widgets/buttons': lazy(() => import('./widgets/Buttons')),
  'widgets/photos': lazy(() => import('./widgets/Photos')),
  'widgets/toasts': lazy(() => import('./widgets/Toasts')),
};
