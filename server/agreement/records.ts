import { writePdf } from '../files/pdf';
import type { StoredFile } from '../files/records';

/** Headings of the help centre's pages by their type. */
export const agreementNames: Record<string, string> = {
  registrationAgreement: 'Orvik 用户注册协议',
  privacyProtocol: 'Orvik 隐私政策',
  fundCollectionTreaty: '资金代收协议',
  entrustDeductionAgreement: '委托扣款协议',
  pricingRule: 'Orvik 计价规则',
  scoringRules: 'Orvik 计分规则',
  safetyNotice: 'Orvik 安全告知书',
};

export const clauses = [
  '一、本文是演示平台的示例文本，不具有法律效力。',
  '二、承运人应按约定的时间和地点装货、卸货。',
  '三、运输途中发生异常，应及时通过客户端上报。',
  '四、运费在签收并审核通过后支付至承运人账户。',
];

export const CONTRACT_FILE = 'pdf-contract';

export const contractFile = (): StoredFile => ({
  type: 'application/pdf',
  bytes: new TextEncoder().encode(
    writePdf([
      ['货物运输合同', ...clauses],
      ['附件：货物清单', '热轧卷板，三十二吨'],
      ['承运人签字：', '日期：'],
    ]),
  ),
});
