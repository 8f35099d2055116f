import type { DriverAuthInput, DriverAuthRecord, DriverExtInput } from '@/model/api';
import type { FormShape } from '@/stores/certification/CertificationForm';
import { endDatesOfDriver } from '@/stores/certification/certification';
import { areOverdue } from '@/stores/certification/overduePapers';

/** The form keeps the qualification's pages and dates separately, and adds them when it is sent. */
export type DriverInput = Omit<DriverAuthInput, 'driverExtInput'>;

export const driverShape: FormShape<DriverAuthRecord, DriverInput, DriverExtInput> = {
  papers: 'driver',
  input: () => ({
    drivinglicenceTypeID: '',
    drivinglicenceType: '',
    drivinglicenceURL: '',
    drivingBacklicenceURL: '',
    name: '',
    ascriptionType: 'anchored',
    ascriptionEnterpriseID: '',
    idNoAndDriverURL: '',
    idNoFaceURL: '',
    reverseOfIDCard: '',
    workQualificationURL: '',
    workQualificationNo: '',
    driverPhotoURL: '',
    sex: 'none',
    idNo: '',
    orgCode: '',
    createChannel: 'driverAPP',
    driverLicenseEndTime: '',
    workQualificationeEndTime: '',
    idCardEndTime: '',
    fileNumber: '',
    certificationAuthority: '',
    driverLicenseStrTime: '',
    propertyEnclosure: '',
    propertyEnclosureName: '',
    driverLicenseNumber: '',
    address: '',
    driverRegDate: '',
    qualificationType: 'none',
    timestamp: '',
    bankUrl: '',
    idCardStrTime: '',
    workQualificationeStrTime: '',
    customAttachment: [],
    isIndividualDriver: undefined,
    creditCode: '',
    workQualificationeAddress: '',
    uploadBusinesslicense: '',
    partyMember: undefined,
    parentId: '',
    parentOrgcode: '',
  }),
  extension: () => ({
    basicInformationUrl: '',
    bzRegistrationUrl: '',
    continuingEducationUrl: '',
    sincerityUrl: '',
    violationUrl: '',
    icQualificationUrl: '',
    icQualificationBackUrl: '',
    continuingEducationStrTime: '',
    continuingEducationEndTime: '',
    sincerityAssessmentStrTime: '',
    sincerityAssessmentEndTime: '',
    driverBzOrIdCardAudit: 'bzAudit',
  }),
  extensionOf: ({ driverExtOutput }) => driverExtOutput,
  /**
   * The platform keeps the qualification's address as one text: province, city, district (empty for a city without any)
   * and street, joined by hyphens. The street may contain more hyphens. With fewer than three the parts are not known.
   */
  partsOf({ workQualificationeAddress }) {
    const parts = workQualificationeAddress?.split('-') ?? [];
    return parts.length > 3
      ? { workQualificationeProvince: parts.slice(0, 3), workQualificationeDetailAdress: parts.slice(3).join('-') }
      : { workQualificationeProvince: [], workQualificationeDetailAdress: '' };
  },
  isCard: ({ driverExtOutput }) => driverExtOutput?.driverBzOrIdCardAudit === 'idCardAudit',
  endDatesOf: endDatesOfDriver,
  learnOverdue: ({ id }) => areOverdue('person', { driverId: id }),
};

/** The 17th digit of an ID number is odd for a man. */
export const sexOf = (idNo: string) => (Number(idNo.charAt(16)) % 2 === 0 ? 'female' : 'male');
