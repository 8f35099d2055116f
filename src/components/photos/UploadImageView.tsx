import { observer } from 'mobx-react-lite';
import { OnceTouch, Picture, px2dp, space, Toast, useModal, useScreenWidth } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import {
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from 'react-native';
import { t } from '@/i18n/I18nManager';
import { OrvikScope } from '@/model/BillEnums';
import { CameraMantleType, ImageFileType } from '@/model/files';
import { fileIdOf } from '@/net/fileLinks';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';
import { ImageFileUtil, type UploadFileOptions } from '@/shell/files/ImageFileUtil';
import { ModalEnum, pemoModal } from '@/shell/modals/PemoModal';
import { type ChosenPhoto, photoUpload } from './chooseFile';
import { DeleteBadge } from './DeleteBadge';
import { PrivateCover } from './PrivateCover';
import { cameraOptions, photoPicker } from './pickPhoto';
import { UploadVeil } from './UploadVeil';
import { useUploads } from './useUploads';

export enum UploadType {
  Default,
  Bank,
}

export interface UploadImageViewProps {
  /** The address of the picture. One on the web counts as uploaded: it can be enlarged and deleted. */
  imageUrl?: string;
  placeHolderImage?: ImageSourcePropType;
  bottomTitle?: string;
  imgStyle?: StyleProp<ImageStyle>;
  deleteImageStyle?: StyleProp<ViewStyle>;
  testID?: string;
  /** Hides the picture; a tap only shows this text. */
  privateTips?: string;
  /** Lies over the uploaded picture. */
  veil?: ReactNode;
  /** False: the picture can be looked at, but not changed. */
  canClick?: boolean;
  cameraMantleType?: CameraMantleType;
  updalodType?: UploadType;
  /** The scope of a `Bank` upload. */
  updalodParam?: { photoType: UploadFileOptions['photoScope'] };
  /** False: the file stays on the server, and `deleteImage` is called with its id. */
  isDeleteImg?: boolean;
  deleteImage?: (fileId: string) => void;
  /** Gets the id of an uploaded picture (for `Bank` also the photo itself), or the empty text after a deletion. */
  callback?: (fileId: string, photo?: ChosenPhoto) => void;
}

/** A box for one photo of a document. Its owner keeps the file's id and hands the address back. */
export const UploadImageView = observer((props: UploadImageViewProps) => {
  const { imageUrl = '', privateTips, canClick = true, isDeleteImg = true, bottomTitle, callback } = props;
  const modal = useModal();
  const halfWidth = (useScreenWidth() - px2dp(48)) / 2;
  const uploads = useUploads();
  const upload = privateTips ? undefined : uploads.all[0];
  const isUploaded = imageUrl.startsWith('http');

  function send(photo: ChosenPhoto) {
    const isBank = props.updalodType === UploadType.Bank;
    const options = { ...photoUpload(photo), photoScope: OrvikScope.DriverRegister, isCancelToastTip: true };
    uploads.start(isBank ? { ...options, ...bankUpload(props) } : options, (fileId) =>
      isBank ? callback?.(fileId, photo) : callback?.(fileId),
    );
  }

  function press() {
    const { cameraMantleType = CameraMantleType.General } = props;
    if (privateTips) Toast.info(privateTips);
    else if (isUploaded) modal.show(pemoModal({ type: ModalEnum.EnlargeImg, modalData: imageUrl }));
    else modal.show(photoPicker({ ...cameraOptions(), hasAlbum: true, cameraMantleType }, send));
  }

  async function deleteImg() {
    if (upload) return uploads.discard(upload.key);
    const fileId = fileIdOf(imageUrl);
    if (fileId && isDeleteImg) await ImageFileUtil.deleteDiskImageFile([fileId], true);
    else if (fileId) props.deleteImage?.(fileId);
    callback?.('');
  }

  const uri = upload ? upload.picture : imageUrl;
  const half = { width: halfWidth, height: halfWidth / 1.6, backgroundColor: colors.separator };
  const pictureStyle = props.imgStyle ?? half;
  const { width, height } = StyleSheet.flatten(pictureStyle);
  return (
    <View style={{ width }}>
      <OnceTouch
        aria-label={bottomTitle || t('labels.picture' /* 图片 */)}
        disable={upload !== undefined || !(canClick || isUploaded)}
        round={uri}
        onPress={press}
        testID={props.testID}
      >
        <Picture
          style={pictureStyle}
          source={privateTips ? Images.common.sensitive_icon : uri ? { uri } : props.placeHolderImage}
          resizeMode={uri ? 'cover' : 'contain'}
        />
        {bottomTitle ? <Text style={styles.caption}>{bottomTitle}</Text> : null}
      </OnceTouch>
      <View style={[styles.overPicture, { height }]}>
        {privateTips ? <PrivateCover /> : upload ? <UploadVeil upload={upload} /> : props.veil}
      </View>
      {canClick && !privateTips && (isUploaded || upload) && (
        <DeleteBadge key={uri} style={props.deleteImageStyle} onPress={deleteImg} />
      )}
    </View>
  );
});

const bankUpload = ({ updalodParam }: UploadImageViewProps) => ({
  imageFileType: ImageFileType.Bank,
  photoScope: updalodParam?.photoType ?? OrvikScope.DriverRegister,
  failureTipMsg: t('appDriverHint:toast.imageUploadError' /* 上传失败，请稍后再试 */),
});

const styles = StyleSheet.create({
  overPicture: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'box-none' },
  caption: { ...textStyles.note, marginTop: space.s, textAlign: 'center' },
});
