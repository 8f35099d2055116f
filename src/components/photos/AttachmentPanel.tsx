import { ChoicePanel } from '@/components/ChoicePanel';
import { t } from '@/i18n/I18nManager';
import { OrvikScope } from '@/model/BillEnums';
import type { PhotoSource } from '@/platform/fileChooser';
import type { UploadFileOptions } from '@/shell/files/ImageFileUtil';
import type { PanelProps } from '@/shell/modals/panels';
import { chooseDocument, choosePhoto, documentUpload, formPhotoOptions, photoUpload, whenAllowed } from './chooseFile';

/** Uploads a photo or a document. The upload goes on when the panel has closed. */
export default function AttachmentPanel({ config, modal }: PanelProps<'Attachment'>) {
  const upload = (options: UploadFileOptions) =>
    config.upload({ ...options, failureTipMsg: t('appDriverHint:toast.imageUploadError' /* 上传失败，请稍后再试 */) });

  const attachPhoto = (source: PhotoSource) =>
    whenAllowed(source, async () => {
      const photo = await choosePhoto(source, formPhotoOptions());
      modal.close(() => photo && upload({ ...photoUpload(photo), photoScope: OrvikScope.Enclosure }));
    });

  async function attachDocument() {
    const document = await chooseDocument();
    if (document) upload(documentUpload(document));
  }

  return (
    <ChoicePanel
      choices={[
        { text: t('components.att_236' /* 拍照上传 */), onPress: () => attachPhoto('camera') },
        { text: t('components.att_240' /* 从相册选择 */), onPress: () => attachPhoto('album') },
        { text: t('components.att_244' /* 从文件选择 */), onPress: () => modal.close(attachDocument) },
      ]}
      cancel={{ text: t('components.pemo_21' /* 取消 */), onPress: () => modal.close() }}
    />
  );
}
