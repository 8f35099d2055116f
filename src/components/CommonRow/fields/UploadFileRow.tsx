import { OnceTouch, Picture, px2dp, px2sp, radius, space, useLatest } from 'orvik-app-basic-module';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { chooseDocument, documentUpload } from '@/components/photos/chooseFile';
import { t } from '@/i18n/I18nManager';
import type { CustomAttachment } from '@/model/api';
import type { AttachmentUploadResult } from '@/model/files';
import testIds from '@/model/testIds.json';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';
import { ImageFileUtil } from '@/shell/files/ImageFileUtil';
import { NOT_KNOWN } from '@/utils/values';
import { DocumentViewer } from './DocumentViewer';
import { TransparentModal } from './TransparentModal';
import { type AttachmentSetting, NO_FILE, useCustomAttachments } from './useCustomAttachments';

export interface UploadFileRowProps {
  label?: string;
  placeholder?: string;
  editable?: boolean;
  propertyEnclosureName?: string | null;
  /** The file's id. */
  propertyEnclosure?: string | null;
  /** Both texts are empty when the row was cleared. */
  callBack?: (file: AttachmentUploadResult) => void;
}

/** A row for one PDF or Word file, which is uploaded at once. The owner keeps its name and id. */
export function UploadFileRow({
  label = t('components.upl_45' /* 附件 */),
  editable = true,
  placeholder = editable ? t('components.upl_54' /* 支持10M以内的doc,pdf,docx文件 */) : NOT_KNOWN,
  propertyEnclosureName: name,
  propertyEnclosure: fileId,
  callBack,
}: UploadFileRowProps) {
  const [isUploading, setUploading] = useState(false);
  const report = useLatest(callBack);
  const [sending] = useState(() => new AbortController());
  useEffect(() => () => sending.abort(), [sending]);

  async function upload() {
    const document = await chooseDocument();
    if (!document) return;
    setUploading(true);
    const id = await ImageFileUtil.uploadFile({ ...documentUpload(document), signal: sending.signal });
    setUploading(false);
    if (id) report.current?.({ propertyEnclosureName: document.name, propertyEnclosure: id });
  }

  const { enclosureSee, enclosureDelete, enclosureUpload } = testIds.TestDriverAuth;
  return (
    <View style={styles.row} role="group" aria-label={label}>
      <Text style={styles.label}>{label}</Text>
      <OnceTouch
        style={styles.file}
        disable={!name}
        onPress={() => DocumentViewer.openDoc({ fileId: fileId ?? '' })}
        testID={enclosureSee}
      >
        <Text style={name ? styles.name : styles.placeholder}>{name || placeholder}</Text>
      </OnceTouch>
      {editable && Boolean(name) && (
        <OnceTouch
          style={styles.control}
          aria-label={`${t('labels.delete' /* 删除 */)} ${name}`}
          onPress={() => callBack?.(NO_FILE)}
          testID={enclosureDelete}
        >
          <Picture source={Images.common.icon_clear} style={styles.clear} />
        </OnceTouch>
      )}
      {editable && !name && (
        <OnceTouch style={styles.control} onPress={upload} testID={enclosureUpload}>
          <Text style={styles.upload}>{t('components.upl_205' /* 上传附件 */)}</Text>
        </OnceTouch>
      )}
      {/* Blocks every touch during the upload, so that the form is not sent without its file. */}
      <TransparentModal visible={isUploading} label={t('appDriverHint:toast.uploading' /* 正在上传... */)} />
    </View>
  );
}

export interface CustomAttachmentRowsProps {
  config?: readonly AttachmentSetting[] | null;
  data?: readonly CustomAttachment[] | null;
  editable?: boolean;
  callBack?: (attachments: CustomAttachment[]) => void;
}

/** A row for each further document that the operator asks for. */
export function CustomAttachmentRows({ config, data, editable, callBack }: CustomAttachmentRowsProps) {
  const { attachments, setFile } = useCustomAttachments(config, data, callBack);
  return attachments.map(({ name, friendlyName, fileName, values }) => (
    <UploadFileRow
      key={name}
      label={friendlyName}
      editable={editable}
      propertyEnclosureName={fileName}
      propertyEnclosure={values}
      callBack={(file) => setFile(name, file)}
    />
  ));
}

const styles = StyleSheet.create({
  row: {
    minHeight: Math.max(45, px2dp(50)),
    paddingHorizontal: space.l,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    backgroundColor: colors.white,
  },
  label: { ...textStyles.body, minWidth: px2dp(80), maxWidth: px2dp(118) },
  file: { flex: 1, minHeight: 44, paddingVertical: space.xs, justifyContent: 'center' },
  name: textStyles.link,
  placeholder: textStyles.note,
  control: { minWidth: 44, minHeight: 44, alignItems: 'flex-end', justifyContent: 'center' },
  clear: { width: px2dp(18), height: px2dp(18) },
  upload: {
    paddingHorizontal: space.s,
    paddingVertical: space.xs,
    borderWidth: 1,
    borderRadius: radius.tag,
    borderColor: colors.theme,
    fontSize: px2sp(12),
    color: colors.themeText,
  },
});
