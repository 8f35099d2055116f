import { type ModalHandle, type ModalOptions, Modals, useModal } from 'orvik-app-basic-module';
import { createContext } from 'react';
import { t } from '@/i18n/I18nManager';
import { session } from '@/shell/base/session';
import {
  type DialogBodyProps,
  type DialogConfig,
  layerOf,
  ModalCommonBody,
  ModalCustomBody,
  ModalDialogBody,
  pressOf,
} from './dialogConfig';
import { isPanel, Panel, type PanelConfig } from './panels';

export const ModalEnum = {
  /** One button. */
  Alert: 'alert',
  /** Two buttons. */
  Confirm: 'confirm',
  /** The buttons that `buttons` lists. */
  Common: 'common',
  /** Nothing but the content. */
  Custom: 'custom',
  /** At the lower edge; the content draws a `Sheet`. */
  Sheet: 'sheet',
  /** A round picture from the camera or the album. */
  CameraAndAlbum: 'CameraAndAlbum',
  /** A picture over the whole screen. */
  EnlargeImg: 'EnlargeImg',
  /** Uploads a photo or a document. */
  Attachment: 'Attachment',
  /** The choice of a map app. */
  Map: 'Map',
} as const;

export const PositionEnum = { Middle: 'middle', Bottom: 'bottom' } as const;

interface ModalButton {
  text: string;
  /** In the grey of a cancel button. */
  isCancel?: boolean;
  onClick?: () => void;
}

interface PageDialogConfig extends DialogConfig {
  /** A confirmation unless said otherwise. */
  type?: (typeof ModalEnum)['Alert' | 'Confirm' | 'Common' | 'Custom' | 'Sheet'];
  position?: (typeof PositionEnum)[keyof typeof PositionEnum];
  buttons?: readonly ModalButton[];
}

export type PemoModalConfig = PageDialogConfig | PanelConfig;

/** Closes the modal around a sheet as its backdrop does. */
export const DismissSheetContext = createContext(() => {});

const panelNames = {
  CameraAndAlbum: 'components.pemo_23' /* 选择照片 */,
  Attachment: 'components.upl_205' /* 上传附件 */,
  EnlargeImg: 'labels.picture' /* 图片 */,
  Map: 'mine.oil_69' /* 选择导航所需地图 */,
} as const;

/** The modal that a configuration describes. */
export const pemoModal = (config: PemoModalConfig): ModalOptions => ({
  ...layerOf(config),
  ...(isPanel(config) && { label: t(panelNames[config.type]) }),
  position: config.type === ModalEnum.EnlargeImg ? 'full' : config.position,
  ...(config.type === ModalEnum.Sheet && { label: config.title, position: 'bottom' }),
  content: (modal) =>
    isPanel(config) ? <Panel config={config} modal={modal} /> : <Body config={config} modal={modal} />,
});

/** For a dialog that belongs to no page; a page has `showModal`. */
export const showPageModal = (config: PemoModalConfig): ModalHandle => Modals.show(pemoModal(config));

/** Gives a widget the modal that a page has. */
export function usePemoModal() {
  const { show, hide } = useModal();
  return { showModal: (config: PemoModalConfig) => show(pemoModal(config)), hideModal: hide };
}

session.register({ reset: () => Modals.closeAll() });

function Body(dialog: DialogBodyProps<PageDialogConfig>) {
  const { config } = dialog;
  const { type = ModalEnum.Confirm } = config;
  if (type === ModalEnum.Sheet) {
    return (
      <DismissSheetContext value={() => dialog.modal.close(config.onCancel)}>{config.content}</DismissSheetContext>
    );
  }
  if (type === ModalEnum.Custom) return <ModalCustomBody config={config} />;
  if (type === ModalEnum.Common) return <ModalCommonBody config={config} buttons={buttonsOf(dialog)} />;
  return <ModalDialogBody {...dialog} canCancel={type === ModalEnum.Confirm} />;
}

function buttonsOf(dialog: DialogBodyProps<PageDialogConfig>) {
  const {
    buttons = [
      { text: t('components.pemo_21' /* 取消 */), isCancel: true },
      { text: t('components.pemo_108' /* 确定 */) },
    ],
  } = dialog.config;
  return buttons.map(({ onClick, ...button }) => ({ ...button, onPress: pressOf(dialog, onClick) }));
}
