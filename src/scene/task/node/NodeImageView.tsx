import { observer } from 'mobx-react-lite';
import { BOUNCE_TIME, px2sp, space, throttle, useModal } from 'orvik-app-basic-module';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { PictureTile } from '@/components/CommonRow/fields/PictureTile';
import { cameraOptions, photoPicker } from '@/components/photos/pickPhoto';
import { UploadVeil } from '@/components/photos/UploadVeil';
import { t } from '@/i18n/I18nManager';
import { getNormalImageUrl } from '@/net/fileLinks';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';
import { ModalEnum, pemoModal } from '@/shell/modals/PemoModal';
import { settings } from '@/shell/settings/settings';
import type { PhotoRule } from '@/stores/waybill/nodes';
import type { NodePhotos } from './NodePhotos';

/** The figures on a weighbridge's slip must stay legible. */
const limits = { maxSize: 2560, maxWidth: 1440, quality: 0.81 };

interface NodeImageViewProps {
  title: string;
  photos: NodePhotos;
  rule: Pick<PhotoRule, 'isRequired' | 'max'>;
  /** In red below the photos; an empty one is left out. */
  tips?: readonly string[];
  isTitleCenter?: boolean;
}

/** The photos of a node with their title. */
export const NodeImageView = ({ title, photos, rule, tips = [], isTitleCenter }: NodeImageViewProps) => (
  <View role="group" aria-label={title} style={styles.block}>
    <Text style={[styles.title, isTitleCenter && styles.centred]}>
      {title}
      <Text style={[styles.mark, rule.isRequired && styles.required]}>
        {` ${t(`ArriveLoadingPointModal.NodeImageView.row40_${rule.isRequired ? 1 : 2}`)}`}
      </Text>
    </Text>
    <NodeImagePicker photos={photos} max={rule.max} />
    {tips.filter(Boolean).map((tip) => (
      <Text key={tip} style={styles.tip}>
        *{tip}
      </Text>
    ))}
  </View>
);

const NodeImagePicker = observer(({ photos, max }: { photos: NodePhotos; max: number }) => {
  const modal = useModal();
  // After a deletion the next photo moves under the finger, and a double tap would delete it as well.
  const [remove] = useState(() => throttle(BOUNCE_TIME, (key: string) => photos.remove(key)));
  const example = exampleOf(photos);
  const add = () => modal.show(photoPicker({ ...cameraOptions(), ...limits }, (photo) => photos.add(photo)));
  const enlarge = (address: string) => modal.show(pemoModal({ type: ModalEnum.EnlargeImg, modalData: address }));
  return (
    <View style={styles.grid}>
      {photos.all.map(({ key, fileId, localUri, upload }, index) => {
        const uri = upload ? upload.picture : (localUri ?? getNormalImageUrl(fileId));
        return (
          <PictureTile
            key={key}
            isEdit
            isWhole
            label={`${t('labels.picture' /* 图片 */)} ${index + 1}`}
            picture={{ uri }}
            inset={1.5 * space.l}
            veil={upload && <UploadVeil upload={upload} />}
            onPress={() => (upload?.hasFailed ? upload.retry() : uri && enlarge(uri))}
            onDelete={() => remove(key)}
          />
        );
      })}
      {photos.all.length < max && (
        <PictureTile
          label={t('labels.addPhoto' /* 添加照片 */)}
          picture={example ? { uri: `${getNormalImageUrl(example)}&IsStatic=true` } : Images.icon_default_img}
          isWhole={Boolean(example)}
          invitation={example ? undefined : t('labels.addPhoto' /* 添加照片 */)}
          veil={example ? <Text style={styles.invitation}>{t('labels.addPhoto' /* 添加照片 */)}</Text> : undefined}
          inset={1.5 * space.l}
          onPress={add}
        />
      )}
    </View>
  );
});

/** The operator may show what a site's photo should look like. */
function exampleOf({ taxNode }: NodePhotos) {
  const { goingLoadNode_UploadPicExample, arrivedNode_UploadPicExample } = settings;
  return taxNode && { 提货: goingLoadNode_UploadPicExample, 卸货: arrivedNode_UploadPicExample, 回单: '' }[taxNode];
}

const styles = StyleSheet.create({
  block: { paddingVertical: space.s },
  title: { ...textStyles.body, paddingHorizontal: space.l, fontSize: px2sp(15) },
  centred: { textAlign: 'center' },
  mark: { fontSize: px2sp(12), color: colors.faded },
  required: { color: colors.warning },
  tip: { ...textStyles.note, paddingHorizontal: space.l, paddingTop: space.s, color: colors.alert },
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: space.l / 2 },
  // Without these words the driver would take the example for a photo of his own.
  invitation: {
    ...textStyles.note,
    marginTop: 'auto',
    paddingVertical: 2,
    textAlign: 'center',
    color: colors.white,
    backgroundColor: colors.veil,
  },
});
