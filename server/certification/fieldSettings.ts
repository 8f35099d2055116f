import type { AuthFieldSetting, AuthFieldSettingGroup } from '@/model/api';
import { defaultAuthFieldSetting, type FieldSetting } from '@/model/defaultAuthFieldSetting';
import { type CertifiedForm, fieldGroups, fieldNames, type PlatformFieldName } from '@/model/fieldNames';
import type { PlatformState } from '../state';

/** What the operator asks for in the certification forms. */
export interface FieldChoices {
  required: Set<PlatformFieldName>;
  /** The labels of each form's custom attachments, by their names. */
  attachments: { [Form in CertifiedForm]?: Record<string, string> };
}

/** Requires little more than what the papers of drivers and vehicles say, so that photos fill in most of a form. */
export const usualFieldChoices = (): FieldChoices => ({
  required: new Set(Object.values(usuallyRequired).flat()),
  attachments: {},
});

/** The operator changes the forms, and every client hears of it. */
export function changeFieldSettings(
  state: PlatformState,
  change: { require?: PlatformFieldName[]; drop?: PlatformFieldName[]; attachments?: FieldChoices['attachments'] },
) {
  const { required, attachments } = state.fieldChoices;
  for (const name of change.require ?? []) required.add(name);
  for (const name of change.drop ?? []) required.delete(name);
  Object.assign(attachments, change.attachments);
  const data = fieldSettingGroups(state.fieldChoices);
  for (const { phone } of state.drivers) state.hub.push(phone, { method: 'System.FieldsConfig.Modify', data });
}

export const fieldSettingGroups = ({ required, attachments }: FieldChoices): AuthFieldSettingGroup[] =>
  Object.entries(fieldGroups).map(([group, form]) => {
    const fields = (Object.keys(fieldNames[form]) as PlatformFieldName[]).map((name) =>
      setting(group, name, { ...rules[name], isRequired: required.has(name) }),
    );
    const custom = Object.entries(attachments[form] ?? {}).map(([name, friendlyName]) =>
      setting(group, name, { friendlyName, isRequired: true }),
    );
    return {
      name: group,
      items: [{ groupName: '是否必填', inLine: true, span: 24, fields }],
      itemsCustom: [{ groupName: '自定义附件名称', inLine: false, span: 6, fields: custom }],
    };
  });

const setting = (groupName: string, name: string, own: Partial<AuthFieldSetting>): AuthFieldSetting => ({
  id: `field-${name}`,
  name,
  friendlyName: name,
  groupName,
  isRequired: false,
  defaultIsRequired: false,
  isAllowCustomize: true,
  canCheck: Boolean(own.checkRule),
  defaultCheckRule: null,
  defaultCheckMessage: null,
  checkRule: null,
  checkMessage: null,
  sort: 0,
  maxLength: 200,
  ...own,
});

const rules: { [Name in PlatformFieldName]?: FieldSetting } = {
  ...defaultAuthFieldSetting.driver,
  ...defaultAuthFieldSetting.car,
  ...defaultAuthFieldSetting.trailer,
  ShipNumber: { maxLength: 15 },
  RecordingNumber: { maxLength: 15 },
  LoadCapacity: { maxLength: 10 },
};

const usuallyRequired: { [Form in CertifiedForm]: PlatformFieldName<Form>[] } = {
  driver: [
    'DriverIdCardA',
    'DriverIdCardB',
    'DriverLiscencePhotoA',
    'DriverLiscencePhotoB',
    'AllowTransportLiscencePhoto',
    'AllowTransportLiscenceNo',
    'CertificationAuthority',
    'IdCardStrTime',
    'IdCardEndTime',
    'DriverLicenseStrTime',
    'DriverLicenseEndTime',
    'WorkQualificationeEndTime',
  ],
  car: [
    'DrivingLicensePhotoA',
    'DrivingLicensePhotoB',
    'VehicleRoadTransportCertificatePhoto',
    'Belonger',
    'NatureOfUsage',
    'VIN',
    'RegistrationDate',
    'DateOfIssue',
    'CarCertificationAuthority',
    'VehicleWeight',
    'VehicleLoadWeight',
    'DrivinglicenseEndTime',
    'TransportationlicenseNo',
    'TransportationlicenseEndTime',
  ],
  trailer: [
    'DrivingLicensePhotoAG',
    'DrivingLicensePhotoBG',
    'VehicleRoadTransportCertificatePhotoG',
    'BelongerG',
    'VING',
    'VehicleWeightG',
    'CarryCapacityG',
    'DrivinglicenseEndTimeG',
    'TransportationlicenseNoG',
    'TransportationlicenseEndTimeG',
  ],
  shipowner: ['CertificateNo', 'CertificateType', 'JobCategoryName', 'QianFaEndDate'],
  ship: ['ShipNumber', 'LoadCapacity', 'CertificateEnTime'],
};
