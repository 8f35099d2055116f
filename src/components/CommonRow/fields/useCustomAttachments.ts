import { useLatest } from 'orvik-app-basic-module';
import type { AuthFieldSetting, CustomAttachment } from '@/model/api';
import type { AttachmentUploadResult } from '@/model/files';

export type AttachmentSetting = Pick<AuthFieldSetting, 'name' | 'friendlyName' | 'isRequired'>;

export const NO_FILE: AttachmentUploadResult = { propertyEnclosureName: '', propertyEnclosure: '' };

/** The attachments that the operator requires, each with the file that the form holds under its name. */
export function useCustomAttachments(
  settings: readonly AttachmentSetting[] | null | undefined,
  data: readonly CustomAttachment[] | null | undefined,
  onChange: ((attachments: CustomAttachment[]) => void) | undefined,
) {
  const held = data ?? [];
  const required = (settings ?? [])
    .filter(({ isRequired }) => isRequired)
    .map(({ name, friendlyName }) => {
      const entry = held.find((one) => one.name === name);
      return { name, friendlyName, fileName: entry?.fileName ?? '', values: entry?.values ?? '' };
    });
  // The operator may change the settings while a form is open: a file that was already uploaded stays.
  const others = held.filter((entry) => entry.values && !required.some(({ name }) => name === entry.name));
  const all = [...required, ...others];

  // The form is redrawn many times before an upload ends, so the upload must use the latest values.
  const latest = useLatest({ all, onChange });

  function setFile(
    name: string,
    { propertyEnclosureName: fileName, propertyEnclosure: values }: AttachmentUploadResult,
  ) {
    const { all, onChange } = latest.current;
    onChange?.(all.map((entry) => (entry.name === name ? { ...entry, fileName, values } : entry)));
  }
  return { attachments: required, setFile };
}
