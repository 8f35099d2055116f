// This file is loaded at the start. The heavy parts have entry points of their own: /list, /wheel, /dates and /md5.

export { ApiTokenService, type TokenStorage } from './ApiTokenService';
export { BaseCard, type CardStyles } from './BaseCard';
export { BugsnagHelper, type CrashReporter } from './BugsnagHelper';
export { basicColors, hostColors } from './colors';
export { shieldLastTap } from './DoubleTapGuard';
export { ErrorBoundary } from './ErrorBoundary';
export { ErrorView } from './ErrorView';
export { connectScenes, type DateRange } from './hostScenes';
export { BasicModuleImages, fetchAhead } from './images';
export { ModalHost } from './ModalHost';
export { type ModalHandle, type ModalOptions, ModalOwner, Modals, useModal } from './Modals';
export { NetWorkStore } from './NetWorkStore';
export { BOUNCE_TIME, OnceTouch, type OnceTouchProps } from './OnceTouch';
export { OutlinedButton } from './OutlinedButton';
export { inThemeColour, Picture } from './Picture';
export { withoutPrivateData, withoutQueries } from './privateData';
export { RowTouch, useRowPress } from './RowTouch';
export { RowType } from './RowType';
export { StateView, type StateViewProps } from './StateView';
export { px2dp, px2sp, radius, screenHeight, screenWidth, space, useScreenWidth } from './scale';
export { systemBars } from './systemBars';
export { type RetriedRequest, TimeoutRetry } from './TimeoutRetry';
export { type LoadingToast, Toast } from './Toast';
export { ToastHost } from './ToastHost';
export { AppBasicModule, type BasicModuleTexts } from './texts';
export { throttle } from './throttle';
export { useLatest } from './useLatest';
