import { BOUNCE_TIME, OnceTouch, Picture, px2dp, space, useModal } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { photoUpload } from '@/components/photos/chooseFile';
import { cameraOptions, photoPicker } from '@/components/photos/pickPhoto';
import { useUploads } from '@/components/photos/useUploads';
import { t } from '@/i18n/I18nManager';
import { OrvikScope } from '@/model/BillEnums';
import { getNormalImageUrl } from '@/net/fileLinks';
import type { Photo } from '@/platform/fileChooser';
import { Images } from '@/shell/base/Images';
import { textStyles } from '@/shell/base/theme';
import { ModalEnum, pemoModal } from '@/shell/modals/PemoModal';

interface ProofRowProps {
  fileId: string | undefined;
  onChange: (fileId: string | undefined) => void;
}

/** Takes the photo that backs an application, and then shows it or drops it. */
export function ProofRow({ fileId, onChange }: ProofRowProps) {
  const modal = useModal();
  const uploads = useUploads();
  const upload = (photo: Photo) =>
    uploads.start({ ...photoUpload(photo), photoScope: OrvikScope.DriverTeamAgreement }, onChange, 'proof');
  // It is a paper that was signed elsewhere, so it may always come from the album.
  const pick = () => modal.show(photoPicker({ ...cameraOptions(), hasAlbum: true }, upload));
  const look = () => modal.show(pemoModal({ type: ModalEnum.EnlargeImg, modalData: getNormalImageUrl(fileId) }));
  return (
    <View style={styles.row}>
      <OnceTouch style={styles.button} onceTouchTime={BOUNCE_TIME} onPress={fileId ? look : pick}>
        <Picture source={Images.common.camera_icon} style={styles.icon} resizeMode="contain" />
        <Text style={textStyles.link}>{t('car_leader.sub_208' /* 上传资金代收证明材料 */)}</Text>
      </OnceTouch>
      {fileId ? (
        <OnceTouch aria-label={t('labels.delete' /* 删除 */)} style={styles.button} onPress={() => onChange(undefined)}>
          <Picture source={Images.common.delete_red} style={styles.icon} resizeMode="contain" />
        </OnceTouch>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginBottom: space.s, paddingHorizontal: space.s },
  button: { flexDirection: 'row', alignItems: 'center', columnGap: space.m, minHeight: 44, paddingHorizontal: space.m },
  icon: { width: px2dp(22), height: px2dp(22) },
});
