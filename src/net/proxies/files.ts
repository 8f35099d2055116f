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
    uploadFile: { verb: 'POST', multipart: ['File', 'Scope', 'timeSpan', 'Rax', 'TimeUtc'], result: of<string>() },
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

export const OcrServiceServiceProxy = controller(
  'Bill/OcrService',
  {
    roadTransportLicenseOcrByUrl: { verb: 'POST', params: ['baseImg'], result: of<RoadTransportCertificateOcr>() },
    drivinglicenseOcrByUrl: { verb: 'POST', params: ['baseImg!'], result: of<DrivingLicenseOcr>() },
    reverseOfDrivingLicenseOcrByUrl: { verb: 'POST', params: ['baseImg'], result: of<DrivingLicenseSecondFrontOcr>() },
    drivinglicenseBFuOcr: { verb: 'POST', params: ['baseImg'], result: of<DrivingLicenseSecondBackOcr>() },
    idCardOcrByUrl: { verb: 'POST', params: ['baseImg', 'type'], result: of<IdCardOcr>() },
    driverOcrByUrl: { verb: 'POST', params: ['baseImg'], result: of<DriverLicenseOcr>() },
    reverseOfDriverLicenseOcrByUrl: { verb: 'POST', params: ['baseImg'], result: of<DriverLicenseSecondOcr>() },
    bankCardOcrByUrl: { verb: 'POST', params: ['baseImg'], result: of<BankCardOcr>() },
    vatInvoiceByUrl: { verb: 'POST', params: ['baseImg'], result: of<VatInvoiceOcr>() },
    businessLicenseOcrByUrl: { verb: 'POST', params: ['baseImg'] },
    enterPriseRoadTransportLicenseOcrByUrl: { verb: 'POST', params: ['baseImg'] },
    receiptOcrByUrl: { verb: 'POST', params: ['baseImg'], result: of<ReceiptOcr>() },
    qualificationOcrByUrl: { verb: 'POST', params: ['baseImg'], result: of<QualificationOcr>() },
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
