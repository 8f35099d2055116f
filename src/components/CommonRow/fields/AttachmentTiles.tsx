import { observer } from 'mobx-react-lite';
import { UploadVeil } from '@/components/photos/UploadVeil';
import { useUploads } from '@/components/photos/useUploads';
import { t } from '@/i18n/I18nManager';
import type { CustomAttachment } from '@/model/api';
import { getNormalImageUrl } from '@/net/fileLinks';
import { Images } from '@/shell/base/Images';
import type { UploadFileOptions } from '@/shell/files/ImageFileUtil';
import { ModalEnum, usePemoModal } from '@/shell/modals/PemoModal';
import { DocumentViewer } from './DocumentViewer';
import { PictureTile, type TileOptions } from './PictureTile';
import { type AttachmentSetting, NO_FILE, useCustomAttachments } from './useCustomAttachments';

const PICTURE_NAME = /\.(jpe?g|png|gif|bmp|webp|svg)$/i;

export interface AttachmentTilesProps extends TileOptions {
  attachmentConfig?: readonly AttachmentSetting[] | null;
  attachmentData?: readonly CustomAttachment[] | null;
  attachmentChange?: (attachments: CustomAttachment[]) => void;
}

/** A tile for each further file that the operator asks for: a photo or a document. */
export const AttachmentTiles = observer((props: AttachmentTilesProps) => {
  const { attachmentConfig, attachmentData, attachmentChange, isEdit, privateTips, inset } = props;
  const { attachments, setFile } = useCustomAttachments(attachmentConfig, attachmentData, attachmentChange);
  const { showModal } = usePemoModal();
  const uploads = useUploads({
    places: attachments.map(({ name }) => name),
    goOnWith: (file) => 'options' in file && send(String(file.key), file.options),
  });

  const send = (name: string, options: UploadFileOptions) =>
    uploads.start(
      options,
      (fileId) => setFile(name, { propertyEnclosureName: options.fileName ?? '', propertyEnclosure: fileId }),
      name,
    );
  const attach = (name: string) => showModal({ type: ModalEnum.Attachment, upload: (options) => send(name, options) });

  function tileOf({ name, fileName, values: fileId }: CustomAttachment) {
    const upload = uploads.get(name);
    if (upload) {
      const { fileName: newName = '' } = upload.options;
      return {
        picture: PICTURE_NAME.test(newName) ? { uri: upload.picture } : Images.common.attachment_show_icon,
        veil: <UploadVeil upload={upload} />,
        onPress: () => upload.retry(),
        onDelete: () => uploads.discard(name),
      };
    }
    if (!fileId) {
      const invitation = t('components.upl_205' /* 上传附件 */);
      return { picture: Images.icon_default_img, invitation, onPress: () => attach(name) };
    }
    const onDelete = () => setFile(name, NO_FILE);
    if (!PICTURE_NAME.test(fileName)) {
      const open = () => DocumentViewer.openDoc({ fileId });
      return { picture: Images.common.attachment_show_icon, onPress: open, onDelete };
    }
    const uri = getNormalImageUrl(fileId);
    return { picture: { uri }, onPress: () => showModal({ type: ModalEnum.EnlargeImg, modalData: uri }), onDelete };
  }

  return attachments.map((attachment) => {
    const { name, friendlyName } = attachment;
    const { onPress, ...tile } = tileOf(attachment);
    return (
      <PictureTile
        key={name}
        {...{ isEdit, privateTips, inset }}
        {...tile}
        label={friendlyName}
        caption={friendlyName}
        onPress={isEdit ? onPress : undefined}
      />
    );
  });
});
