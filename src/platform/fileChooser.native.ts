import { getDocumentAsync } from 'expo-document-picker';
import { File } from 'expo-file-system';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import {
  CameraType,
  getCameraPermissionsAsync,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import { isAllowed } from './explained';
import type { FileChooser } from './fileChooser';
import { factorOf } from './photoSize';

const documentTypes = [
  'application/pdf',
  'application/msword',
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
];

export const fileChooser: FileChooser = {
  // The system's own album hands over only what the driver picks, and needs no permission.
  mayUse: async (source) =>
    source === 'album' || isAllowed('camera', getCameraPermissionsAsync, requestCameraPermissionsAsync),

  hasSystemCamera: true,

  fetchesPhotos: true,

  async choosePicture(source) {
    const launch = source === 'camera' ? launchCameraAsync : launchImageLibraryAsync;
    const [picture] = (await launch({ mediaTypes: 'images', cameraType: CameraType.back })).assets ?? [];
    return picture && { uri: picture.uri, name: picture.fileName ?? picture.uri.split('/').at(-1) ?? '' };
  },

  async chooseDocument() {
    const [document] = (await getDocumentAsync({ type: documentTypes })).assets ?? [];
    // Not every app that keeps documents says how large they are; this is a copy.
    return document && { uri: document.uri, name: document.name, bytes: new File(document.uri).info().size };
  },

  async render(uri, { maxSize, maxWidth = maxSize, quality }, square) {
    const picture = ImageManipulator.manipulate(uri);
    if (square) {
      picture.crop({ originX: square.x, originY: square.y, width: square.side, height: square.side });
      picture.resize({ width: maxSize });
    } else {
      const { width, height } = await picture.renderAsync();
      const factor = factorOf(width, height, maxWidth, maxSize);
      if (factor < 1) picture.resize({ width: Math.round(width * factor) });
    }
    return (await picture.renderAsync()).saveAsync({ format: SaveFormat.JPEG, compress: quality });
  },
};
