import { action, observable } from 'mobx';
import type { AuthFieldSetting } from '@/model/api';
import { defaultAuthFieldSetting, type FieldSetting } from '@/model/defaultAuthFieldSetting';
import { type CertifiedForm, type FieldSettingName, fieldGroups, fieldNames } from '@/model/fieldNames';
import { registerFormRoot } from '@/shell/base/formRoots';
import { FieldSettingFeed, type SettingGroups } from './FieldSettingFeed';

export type { FieldSetting, FieldSettingName };

type FieldSettings = Record<FieldSettingName, FieldSetting> &
  Record<`${CertifiedForm}CustomAttachment`, AuthFieldSetting[]>;

const formsByGroup = new Map<string, CertifiedForm>(Object.entries(fieldGroups));

/**
 * The setting of each field of the certification forms, and each form's custom attachments. A form may make a setting
 * required, in an action; that lasts until the platform says something new.
 */
export const AuthFieldSettingStore = observable(
  Object.fromEntries([
    ...Object.values(fieldNames).flatMap((names) => Object.values(names).map((name) => [name, copyOf({})])),
    ...Object.keys(fieldNames).map((form) => [`${form}CustomAttachment`, []]),
  ]) as FieldSettings,
);

FieldSettingFeed.follow({
  applyDefault: action(() => {
    for (const [form, settings] of Object.entries(defaultAuthFieldSetting)) {
      file(form as CertifiedForm, Object.entries(settings), []);
    }
  }),
  refreshData: action((groups: SettingGroups) => {
    for (const { name, items, itemsCustom } of groups) {
      const form = formsByGroup.get(name);
      const settings = items.flatMap(({ fields }) => fields ?? []).map((field) => [field.name, field] as const);
      if (form) file(form, settings, itemsCustom?.[0]?.fields ?? []);
    }
  }),
});

/** A field that is not named keeps its setting. */
function file(form: CertifiedForm, settings: (readonly [string, FieldSetting])[], attachments: AuthFieldSetting[]) {
  const names = new Map<string, FieldSettingName>(Object.entries(fieldNames[form]));
  for (const [platformName, setting] of settings) {
    const name = names.get(platformName);
    if (name) AuthFieldSettingStore[name] = copyOf(setting);
  }
  AuthFieldSettingStore[`${form}CustomAttachment`] = attachments;
}

/** Each field has a record of its own, so that a form's mark stays with that one field. */
function copyOf({ isRequired, maxLength, checkRule, checkMessage }: FieldSetting) {
  return { isRequired, maxLength, checkRule, checkMessage };
}

registerFormRoot('AuthFieldSettingStore', AuthFieldSettingStore);
