import { observer } from 'mobx-react-lite';
import { BOUNCE_TIME, OnceTouch, Picture, px2dp, space, useModal } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { PictureTile } from '@/components/CommonRow/fields/PictureTile';
import { type ChosenPhoto, photoUpload } from '@/components/photos/chooseFile';
import { cameraOptions, photoPicker } from '@/components/photos/pickPhoto';
import { UploadVeil } from '@/components/photos/UploadVeil';
import { useUploads } from '@/components/photos/useUploads';
import { t } from '@/i18n/I18nManager';
import { OrvikScope } from '@/model/BillEnums';
import { getNormalImageUrl } from '@/net/fileLinks';
import { Images } from '@/shell/base/Images';
import { textStyles } from '@/shell/base/theme';
import { ModalEnum, pemoModal } from '@/shell/modals/PemoModal';

interface ProofRowProps {
  fileId: string | undefined;
  onChange: (fileId: string | undefined) => void;
}

/** The photo that backs an application: the driver takes it here, looks at it, and can delete it. */
export const ProofRow = observer(({ fileId, onChange }: ProofRowProps) => {
  const modal = useModal();
  const uploads = useUploads({ places: [PROOF] });
  const upload = uploads.get(PROOF);
  const send = (photo: ChosenPhoto) =>
    uploads.start({ ...photoUpload(photo), photoScope: OrvikScope.DriverTeamAgreement }, onChange, PROOF);
  // The proof is a paper that was signed elsewhere, so its photo may always come from the album.
  const pick = () => modal.show(photoPicker({ ...cameraOptions(), hasAlbum: true }, send));
  if (!upload && !fileId) {
    return (
      <OnceTouch style={styles.button} onceTouchTime={BOUNCE_TIME} onPress={pick}>
        <Picture source={Images.common.camera_icon} style={styles.icon} resizeMode="contain" />
        <Text style={textStyles.link}>{t('car_leader.sub_208' /* 上传资金代收证明材料 */)}</Text>
      </OnceTouch>
    );
  }
  const uri = upload ? upload.picture : getNormalImageUrl(fileId);
  const enlarge = () => uri && modal.show(pemoModal({ type: ModalEnum.EnlargeImg, modalData: uri }));
  return (
    <View style={styles.picture}>
      <PictureTile
        isEdit
        label={t('labels.picture' /* 图片 */)}
        picture={{ uri }}
        veil={upload && <UploadVeil upload={upload} />}
        onPress={() => (upload?.hasFailed ? upload.retry() : enlarge())}
        onDelete={() => (upload ? uploads.discard(PROOF) : onChange(undefined))}
      />
    </View>
  );
});

const PROOF = 'proof';

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: space.m,
    minHeight: 44,
    marginBottom: space.s,
    paddingHorizontal: space.l,
  },
  icon: { width: px2dp(22), height: px2dp(22) },
  picture: { alignItems: 'flex-start', marginBottom: space.s },
});
