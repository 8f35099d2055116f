import { observer } from 'mobx-react-lite';
import { Toast, useLatest } from 'orvik-app-basic-module';
import { useContext } from 'react';
import { t } from '@/i18n/I18nManager';
import { getNormalImageUrl } from '@/net/fileLinks';
import { PageOpenContext } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
import { type KnownVehicleCall, type OcrCall, OcrManager } from '@/stores/certification/OcrManager';
import type { ImageSlotConfig } from '@/stores/certification/photoTable';
import { PictureTile, ReadingVeil, type TileOptions } from './PictureTile';
import { usePhotos } from './usePhotos';

export interface SlotTilesProps extends TileOptions {
  imageConfig?: readonly ImageSlotConfig[];
  /** A deleted picture's file is deleted on the server, too. */
  isDeleteImg?: boolean;
  /** The id is empty after a deletion. */
  onChangeImages?: (imageKey: string, fileId: string) => void;
  ocrCall?: OcrCall;
  /** Called if there is already an audited vehicle with the plate on the photo. */
  callBack?: KnownVehicleCall;
}

/** A tile for each slot; a photo is read once it is uploaded. */
export const SlotTiles = observer((props: SlotTilesProps) => {
  const { imageConfig = [], isEdit, privateTips, inset, isDeleteImg, onChangeImages } = props;
  const slots = imageConfig.filter(({ hideRow }) => !hideRow);
  const photos = usePhotos({
    isDeleteImg,
    places: slots.map(({ imageKey }) => imageKey),
    onStored(fileId, place) {
      const slot = slots.find(({ imageKey }) => imageKey === place);
      if (slot) store(slot, fileId);
    },
  });
  const latest = useLatest(props);
  const isPageOpen = useContext(PageOpenContext);

  function store({ imageKey, ocrConfig }: ImageSlotConfig, fileId: string) {
    latest.current.onChangeImages?.(imageKey, fileId);
    if (!ocrConfig) return;
    // What was read from a photo that the driver has deleted since must not fill his form.
    const isHeld = () =>
      isPageOpen() && Boolean(latest.current.imageConfig?.some(({ imageUrl }) => imageUrl === fileId));
    const owner = () => (isHeld() ? latest.current : {});
    const endReading = photos.beginReading(imageKey, fileId, isHeld);
    OcrManager.ocr(
      getNormalImageUrl(fileId),
      ocrConfig,
      (...read) => owner().ocrCall?.(...read),
      (isInVain) => {
        endReading();
        // The driver must know this, as the form may still contain what was read from an earlier photo.
        if (isInVain && isHeld()) Toast.fail(t('labels.photoNotRead' /* 照片未能识别，请自行填写并核对相关信息 */));
      },
      (...known) => owner().callBack?.(...known),
    );
  }

  function tileOf(slot: ImageSlotConfig) {
    const { imageKey, imageUrl: fileId, placeHolderImage = Images.icon_default_img } = slot;
    const upload = photos.pending.find(({ key }) => key === imageKey);
    if (upload) return photos.pendingTile(upload);
    if (!fileId) return { picture: placeHolderImage, onPress: isEdit ? () => photos.take(slot) : undefined };
    return {
      ...photos.storedTile(fileId, () => onChangeImages?.(imageKey, '')),
      veil: photos.readings.some((reading) => reading.fileId === fileId) && <ReadingVeil />,
    };
  }

  return slots.map((slot) => (
    <PictureTile
      key={slot.imageKey}
      label={slot.bottomTitle || t('labels.picture' /* 图片 */)}
      caption={slot.bottomTitle}
      testID={slot.testID}
      privateTips={slot.privateTips ?? privateTips}
      {...{ isEdit, inset }}
      {...tileOf(slot)}
    />
  ));
});
