import { observer } from 'mobx-react-lite';
import { BOUNCE_TIME, throttle, useLatest } from 'orvik-app-basic-module';
import { useState } from 'react';
import { t } from '@/i18n/I18nManager';
import { Images } from '@/shell/base/Images';
import { PictureTile, type TileOptions } from './PictureTile';
import { usePhotos } from './usePhotos';

export interface FreeTilesProps extends TileOptions {
  /** File ids. */
  images?: readonly string[] | null;
  maxLength?: number;
  /** A deleted picture's file is deleted on the server, too. */
  isDeleteImg?: boolean;
  onChangeImages?: (fileIds: string[]) => void;
}

/** The stored photos, then those that are being uploaded, then a tile that adds another. */
export const FreeTiles = observer((props: FreeTilesProps) => {
  const { images, maxLength = 1, isEdit, privateTips, inset, isDeleteImg, onChangeImages } = props;
  const ids = [...new Set(images)].filter(Boolean);
  const latest = useLatest({ ids, onChangeImages });
  const photos = usePhotos({
    isDeleteImg,
    onStored: (id) => latest.current.onChangeImages?.([...latest.current.ids, id]),
  });
  // After a deletion the next tile moves under the finger, where a double tap would delete that one as well.
  const [once] = useState(() => throttle(BOUNCE_TIME, (deletion: () => void) => deletion()));

  const tiles = [
    ...ids.map((id) => ({
      key: id,
      ...photos.storedTile(id, () => onChangeImages?.(ids.filter((other) => other !== id))),
    })),
    ...photos.pending.map((upload) => ({ key: upload.key, ...photos.pendingTile(upload) })),
  ];
  return (
    <>
      {tiles.map(({ key, onDelete, ...tile }, index) => (
        <PictureTile
          key={key}
          {...{ isEdit, privateTips, inset }}
          {...tile}
          label={`${t('labels.picture' /* 图片 */)} ${index + 1}`}
          onDelete={() => once(onDelete)}
        />
      ))}
      {isEdit && tiles.length < maxLength && (
        <PictureTile
          label={t('labels.addPhoto' /* 添加照片 */)}
          invitation={t('labels.addPhoto' /* 添加照片 */)}
          picture={Images.icon_default_img}
          inset={inset}
          onPress={() => photos.take({})}
        />
      )}
    </>
  );
});
