import { action, observable } from 'mobx';
import type { AuthFieldSetting, AuthFieldSettingGroup } from '@/model/api';
import { defaultAuthFieldSetting, type FieldSetting } from '@/model/defaultAuthFieldSetting';
import { type CertifiedForm, type FieldSettingName, fieldGroups, fieldNames } from '@/model/fieldNames';
import { registerFormRoot } from '@/shell/base/formRoots';

export type { FieldSetting, FieldSettingName };

type FieldSettings = Record<FieldSettingName, FieldSetting> &
  Record<`${CertifiedForm}CustomAttachment`, AuthFieldSetting[]>;

const formsByGroup = new Map<string, CertifiedForm>(Object.entries(fieldGroups));

/** The platform's latest settings. There are hundreds, so a setting becomes observable only when a form reads it. */
const latest = new Map<FieldSettingName, FieldSetting>();
const inUse = new Map<FieldSettingName, FieldSetting>();
const attachments = observable.map(
  Object.keys(fieldNames).map((form): [string, AuthFieldSetting[]] => [form, []]),
  { deep: false },
);

/**
 * The setting of each field of the certification forms, and each form's custom attachments. A form may make a setting
 * required, in an action; that lasts until the platform says something new.
 */
export const AuthFieldSettingStore = {} as Readonly<FieldSettings>;

const define = (name: keyof FieldSettings, get: () => unknown) =>
  Object.defineProperty(AuthFieldSettingStore, name, { enumerable: true, get });
for (const name of Object.values(fieldNames).flatMap((names): FieldSettingName[] => Object.values(names)))
  define(name, () => settingOf(name));
for (const form of Object.keys(fieldNames) as CertifiedForm[])
  define(`${form}CustomAttachment`, () => attachments.get(form));

/**
 * Takes the platform's settings. A whole answer first sets all fields to the default, in the same action: the default
 * requires nothing, and on its own it would remove the photos from an open form.
 */
export const takeFieldSettings = action((groups: readonly AuthFieldSettingGroup[], { isWhole = false } = {}) => {
  if (isWhole)
    for (const [form, settings] of Object.entries(defaultAuthFieldSetting))
      file(form as CertifiedForm, Object.entries(settings), []);
  for (const { name, items, itemsCustom } of groups) {
    const form = formsByGroup.get(name);
    const settings = items.flatMap(({ fields }) => fields ?? []).map((field) => [field.name, field] as const);
    if (form) file(form, settings, itemsCustom?.[0]?.fields ?? []);
  }
});

takeFieldSettings([], { isWhole: true });

/** A field that is not named keeps its setting. */
function file(form: CertifiedForm, settings: (readonly [string, FieldSetting])[], custom: AuthFieldSetting[]) {
  const names = new Map<string, FieldSettingName>(Object.entries(fieldNames[form]));
  for (const [platformName, setting] of settings) {
    const name = names.get(platformName);
    if (!name) continue;
    latest.set(name, setting);
    Object.assign(inUse.get(name) ?? {}, copyOf(setting));
  }
  attachments.set(form, custom);
}

function settingOf(name: FieldSettingName) {
  const setting = inUse.get(name) ?? observable(copyOf(latest.get(name) ?? {}));
  inUse.set(name, setting);
  return setting;
}

/** Each field gets a copy of its own, so that a form that makes it required changes no other field. */
function copyOf({ isRequired, maxLength, checkRule, checkMessage }: FieldSetting) {
  return { isRequired, maxLength, checkRule, checkMessage };
}

registerFormRoot('AuthFieldSettingStore', AuthFieldSettingStore);
