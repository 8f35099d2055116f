import { type ComponentType, createElement } from 'react';
import type { CroppedImage } from '@/model/files';
import type { UploadFileOptions } from '@/shell/files/ImageFileUtil';
import type { DialogBodyProps, DialogConfig } from './dialogConfig';

/** The options of those page modals that are no dialogs. */
interface PanelData {
  CameraAndAlbum: { onSubmit?: (image: CroppedImage) => void };
  /** Whoever opens this panel shows the upload, and can send it again. */
  Attachment: { upload: (options: UploadFileOptions) => void };
  /** The address of the picture. */
  EnlargeImg: { modalData: string };
  Map: { modalData: { lng?: string | number | null; lat?: string | number | null; stationName?: string | null } };
}

type PanelKind = keyof PanelData;

interface PanelLayer extends Pick<DialogConfig, 'onCancel' | 'backdropPressToClose' | 'blankBackPress'> {
  position?: 'middle' | 'bottom';
}

export type PanelConfig<Kind extends PanelKind = PanelKind> = {
  [One in Kind]: { type: One } & PanelData[One] & PanelLayer;
}[Kind];

export type PanelProps<Kind extends PanelKind> = DialogBodyProps<PanelConfig<Kind>>;

type Panels = { [Kind in PanelKind]?: ComponentType<PanelProps<Kind>> };

let panels: Panels = {};

/** This file must not import the panels, which are widgets of a higher floor. So the start registers them here. */
export function registerPanels(all: Required<Panels>) {
  panels = all;
}

export const isPanel = (config: { type?: string }): config is PanelConfig => Object.hasOwn(panels, config.type ?? '');

export function Panel<Kind extends PanelKind>(props: PanelProps<Kind>) {
  const Body: Panels[Kind] = panels[props.config.type];
  return Body && createElement<PanelProps<Kind>>(Body, props);
}
