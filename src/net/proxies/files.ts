/** Files, pictures and their recognition. Names are the server's, letter for letter. */
import type {
  AttachmentSuffix,
  BankCardOcr,
  CustomLogInput,
  DriverLearnRecordInput,
  DriverLicenseOcr,
  DriverLicenseSecondOcr,
  DrivingLicenseOcr,
  DrivingLicenseSecondBackOcr,
  DrivingLicenseSecondFrontOcr,
  FileInfoReply,
  IdCardOcr,
  LearnRecord,
  QualificationOcr,
  ReceiptOcr,
  RoadTransportCertificateOcr,
  VatInvoiceOcr,
} from '@/model/api';
import { controller, listOf, of } from '@/net/endpoint';

export const FileServiceProxy = controller(
  'Auth/File',
  {
    uploadFile: {
      verb: 'POST',
      // In ms since the last progress. A phone reports what its system has taken over, mostly a whole photo at once.
      timeout: 120_000,
      multipart: ['File', 'Scope', 'timeSpan', 'Rax', 'TimeUtc'],
      result: of<string>(),
    },
    staticGetFile: { verb: 'GET', params: ['Id', 'Mode', 'PicViewType', 'token', 'IsStatic'], accept: false },
    getBankIconFile: { verb: 'GET', params: ['bankCode'], accept: false },
    getFileSuffix: { verb: 'GET', params: ['ids'], result: listOf<AttachmentSuffix>() },
    deleteDiskFile: { verb: 'DELETE', params: ['listid'], accept: false },
    getFileInfo: {
      verb: 'GET',
      params: ['Id', 'Mode', 'PicViewType', 'token', 'IsStatic'],
      result: of<FileInfoReply>(),
    },
    getFileConfig: { verb: 'GET' },
  },
  { absentFails: true },
);

/** The platform recognises the text in a photo. */
const reading = { verb: 'POST', timeout: 20_000, changes: false } as const;

export const OcrServiceServiceProxy = controller(
  'Bill/OcrService',
  {
    roadTransportLicenseOcrByUrl: { ...reading, params: ['baseImg'], result: of<RoadTransportCertificateOcr>() },
    drivinglicenseOcrByUrl: { ...reading, params: ['baseImg!'], result: of<DrivingLicenseOcr>() },
    reverseOfDrivingLicenseOcrByUrl: { ...reading, params: ['baseImg'], result: of<DrivingLicenseSecondFrontOcr>() },
    drivinglicenseBFuOcr: { ...reading, params: ['baseImg'], result: of<DrivingLicenseSecondBackOcr>() },
    idCardOcrByUrl: { ...reading, params: ['baseImg', 'type'], result: of<IdCardOcr>() },
    driverOcrByUrl: { ...reading, params: ['baseImg'], result: of<DriverLicenseOcr>() },
    reverseOfDriverLicenseOcrByUrl: { ...reading, params: ['baseImg'], result: of<DriverLicenseSecondOcr>() },
    bankCardOcrByUrl: { ...reading, params: ['baseImg'], result: of<BankCardOcr>() },
    vatInvoiceByUrl: { ...reading, params: ['baseImg'], result: of<VatInvoiceOcr>() },
    businessLicenseOcrByUrl: { ...reading, params: ['baseImg'] },
    enterPriseRoadTransportLicenseOcrByUrl: { ...reading, params: ['baseImg'] },
    receiptOcrByUrl: { ...reading, params: ['baseImg'], result: of<ReceiptOcr>() },
    qualificationOcrByUrl: { ...reading, params: ['baseImg'], result: of<QualificationOcr>() },
  },
  { absentFails: true },
);

export const LearnCenterServiceServiceProxy = controller(
  'Auth/LearnCenterService',
  {
    getLearnRecordByDriver: { verb: 'GET', result: listOf<LearnRecord>() },
    driverLearnRecord: { verb: 'PUT', body: of<DriverLearnRecordInput>(), accept: false },
  },
  { absentFails: true },
);

export const CustomLogServiceServiceProxy = controller(
  'Auth/CustomLogService',
  {
    insertCustomLog: { verb: 'POST', body: of<CustomLogInput>(), accept: false },
  },
  { absentFails: true },
);

export const CollectionTemplateServiceServiceProxy = controller(
  'Auth/CollectionTemplateService',
  {
    collectionTemplateList: {
      verb: 'GET',
      params: ['Condition.TemplateName', 'Condition.IsEnabled', 'SkipCount', 'MaxResultCount'],
    },
    getCollectDetail: { verb: 'GET', params: ['id'] },
    collectDownList: { verb: 'GET', params: ['name'] },
  },
  { absentFails: true },
);

export const ExcelServiceProxy = controller(
  'Auth/Excel',
  {
    exportExcel: { verb: 'POST', body: of<unknown>(), accept: false },
  },
  { absentFails: true },
);

export const LoadExcelServiceServiceProxy = controller(
  'Auth/LoadExcelService',
  {
    exportExcel: { verb: 'POST', body: of<unknown>(), accept: false },
  },
  { absentFails: true },
);
