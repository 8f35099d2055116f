import { useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { openCamera } from '@/components/photos/camera/openCamera';
import { whenAllowed } from '@/components/photos/chooseFile';
import { takePhoto } from '@/components/photos/pickPhoto';
import { UploadImageView, type UploadImageViewProps } from '@/components/photos/UploadImageView';
import { Opener, Reported, Sample } from '@/dev/Sample';
import { CameraMantleType } from '@/model/files';
import { getNormalImageUrl } from '@/net/fileLinks';
import { Images } from '@/shell/base/Images';
import { colors } from '@/shell/base/theme';
import { ImageFileUtil } from '@/shell/files/ImageFileUtil';
import { usePemoModal } from '@/shell/modals/PemoModal';

export default function Photos() {
  const { showModal } = usePemoModal();
  const [reported, report] = useState<unknown>();
  const [portrait, setPortrait] = useState('');
  return (
    <ScrollView>
      <Reported value={reported} />
      <Sample title="UploadImageView">
        <View style={styles.boxes}>
          <Box bottomTitle="身份证人像面" cameraMantleType="IDCardFront" onChange={report} />
          <Box bottomTitle="身份证国徽面" cameraMantleType="IDCardBack" onChange={report} />
          <Box bottomTitle="只读" firstId="pic-driving-licence" canClick={false} />
          <Box bottomTitle="敏感信息" firstId="pic-driver" canClick={false} privateTips="敏感信息不予展示" />
        </View>
      </Sample>
      <Sample title="Panels">
        <Opener
          title="attachment"
          onPress={() =>
            showModal({
              type: 'Attachment',
              upload: async (options) => report(await ImageFileUtil.uploadFile(options)),
            })
          }
        />
        <Opener
          title="portrait"
          onPress={() => showModal({ type: 'CameraAndAlbum', onSubmit: ({ path }) => setPortrait(path) })}
        />
        <Opener
          title="missing picture"
          onPress={() => showModal({ type: 'EnlargeImg', modalData: getNormalImageUrl('none') })}
        />
        <Opener title="bank card" onPress={() => takePhoto(report)} />
        {portrait ? <Image style={styles.portrait} source={{ uri: portrait }} testID="portrait" /> : null}
      </Sample>
      <Sample title="The camera's frames">
        {Object.values(CameraMantleType).map((mantle) => (
          <Opener
            key={mantle}
            title={mantle}
            onPress={() => whenAllowed('camera', () => openCamera(mantle).then(report, report))}
          />
        ))}
      </Sample>
    </ScrollView>
  );
}

function Box({
  firstId = '',
  onChange,
  ...box
}: UploadImageViewProps & { firstId?: string; onChange?: (id: string) => void }) {
  const [fileId, setFileId] = useState(firstId);
  const callback = (id: string) => {
    setFileId(id);
    onChange?.(id);
  };
  return (
    <UploadImageView
      {...box}
      imageUrl={getNormalImageUrl(fileId)}
      placeHolderImage={Images.newdriver.ic_idcard_front}
      callback={callback}
    />
  );
}

const styles = StyleSheet.create({
  boxes: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 16,
    padding: 16,
    backgroundColor: colors.white,
  },
  portrait: { width: 80, height: 80, margin: 16, borderRadius: 40 },
});
