/** Enumerations of the client itself: each value is its member's name. */

export const OcrTyle = {
  IDCardFront: 'IDCardFront',
  IDCardBack: 'IDCardBack',
  DriverLicense: 'DriverLicense',
  DriverLicenseSecond: 'DriverLicenseSecond',
  DrivingLicense: 'DrivingLicense',
  DrivingLicenseSecondFront: 'DrivingLicenseSecondFront',
  DrivingLicenseSecondBack: 'DrivingLicenseSecondBack',
  RoadTransportCertificate: 'RoadTransportCertificate',
  RegistrationCertificateG: 'RegistrationCertificateG',
  qualification: 'qualification',
  idNoAndDriverURL: 'idNoAndDriverURL',
  driverPhotoURL: 'driverPhotoURL',
  BankUrl: 'BankUrl',
  BusinessLicense: 'BusinessLicense',
  Shop: 'Shop',
  Industry: 'Industry',
  Bank: 'Bank',
  CarRoadTransportCertificateBackUrl: 'CarRoadTransportCertificateBackUrl',
  AgentCardUrl: 'AgentCardUrl',
  VerificationAndTechnologyUrl: 'VerificationAndTechnologyUrl',
  ICRoadTransportCertificateUrl: 'ICRoadTransportCertificateUrl',
  ICRoadTransportCertificateBackUrl: 'ICRoadTransportCertificateBackUrl',
  CarUrl: 'CarUrl',
  RegistrationCertificate: 'RegistrationCertificate',
  ReimbursementVoucher: 'ReimbursementVoucher',
} as const;

export const DecimalEnum = {
  TonKeepNum: 'TonKeepNum',
  KmKeepNum: 'KmKeepNum',
  AmountKeepNum: 'AmountKeepNum',
  MoneyKeepNum: 'MoneyKeepNum',
  MeterKeepNum: 'MeterKeepNum',
} as const;

/** How near the end of a certificate is, or of the first of several. The basic module's date row takes these texts. */
export const CertificateStatus = { None: 'None', Expired: 'Expired', ExpiringSoon: 'ExpiringSoon' } as const;

export type CertificateStatus = keyof typeof CertificateStatus;
