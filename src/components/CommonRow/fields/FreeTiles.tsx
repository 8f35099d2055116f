import { observer } from 'mobx-react-lite';
import { BOUNCE_TIME, throttle, useLatest } from 'orvik-app-basic-module';
import { useState } from 'react';
import { UploadVeil } from '@/components/photos/UploadVeil';
import { t } from '@/i18n/I18nManager';
import { getNormalImageUrl } from '@/net/fileLinks';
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

/** The photos that the owner has, then those on their way, then a tile that adds another. */
export const FreeTiles = observer((props: FreeTilesProps) => {
  const { images, maxLength = 1, isEdit, privateTips, inset, isDeleteImg, onChangeImages } = props;
  const ids = [...new Set(images)].filter(Boolean);
  const latest = useLatest({ ids, onChangeImages });
  const photos = usePhotos({
    isDeleteImg,
    onStored: (id) => latest.current.onChangeImages?.([...latest.current.ids, id]),
  });
  // The next tile moves under the finger, where a double tap would delete it as well.
  const [once] = useState(() => throttle(BOUNCE_TIME, (deletion: () => void) => deletion()));
  const remove = (id: string) => {
    photos.deleteFile(id);
    onChangeImages?.(ids.filter((other) => other !== id));
  };

  const options = { isEdit, privateTips, inset };
  const labelAt = (index: number) => `${t('labels.picture' /* 图片 */)} ${index + 1}`;
  return (
    <>
      {ids.map((id, index) => (
        <PictureTile
          key={id}
          {...options}
          label={labelAt(index)}
          picture={{ uri: getNormalImageUrl(id) }}
          onPress={() => photos.enlarge(getNormalImageUrl(id))}
          onDelete={() => once(() => remove(id))}
        />
      ))}
      {photos.pending.map((upload, index) => (
        <PictureTile
          key={upload.key}
          {...options}
          label={labelAt(ids.length + index)}
          picture={{ uri: upload.picture }}
          veil={<UploadVeil upload={upload} />}
          onPress={() => photos.pressPending(upload)}
          onDelete={() => once(() => photos.giveUp(upload.key))}
        />
      ))}
      {isEdit && ids.length + photos.pending.length < maxLength && (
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
