import { t } from '@/i18n/I18nManager';
import type { CustomAttachment } from '@/model/api';
import { getNormalImageUrl } from '@/net/fileLinks';
import { Images } from '@/shell/base/Images';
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
export function AttachmentTiles(props: AttachmentTilesProps) {
  const { attachmentConfig, attachmentData, attachmentChange, isEdit, privateTips, imageStyle } = props;
  const { attachments, setFile } = useCustomAttachments(attachmentConfig, attachmentData, attachmentChange);
  const { showModal } = usePemoModal();

  function tileOf({ name, fileName, values: fileId }: CustomAttachment) {
    if (!fileId) {
      const attach = () => showModal({ type: ModalEnum.Attachment, onSubmit: (file) => setFile(name, file) });
      return { picture: Images.icon_default_img, invitation: t('components.upl_205' /* 上传附件 */), onPress: attach };
    }
    if (!PICTURE_NAME.test(fileName)) {
      return { picture: Images.common.attachment_show_icon, onPress: () => DocumentViewer.openDoc({ fileId }) };
    }
    const uri = getNormalImageUrl(fileId);
    return { picture: { uri }, onPress: () => showModal({ type: ModalEnum.EnlargeImg, modalData: uri }) };
  }

  return attachments.map((attachment) => {
    const { name, friendlyName, fileName, values } = attachment;
    const tile = tileOf(attachment);
    return (
      <PictureTile
        key={name}
        {...{ isEdit, privateTips, imageStyle }}
        {...tile}
        label={friendlyName}
        caption={friendlyName}
        onPress={isEdit ? tile.onPress : undefined}
        onDelete={fileName || values ? () => setFile(name, NO_FILE) : undefined}
      />
    );
  });
}
