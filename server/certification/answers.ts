import { EnterpriseServiceProxy, HangXinDriverServiceProxy } from '@/net/proxies/drivers';
import { holderOf } from '../account/records';
import { answer } from '../answer';
import { driverAnswers } from './driver';
import { recognitionAnswers } from './recognition';
import { shipAnswers } from './ships';

export const certificationAnswers = [
  driverAnswers,
  answer(EnterpriseServiceProxy)({
    getOperatorList: {
      needs: { havePlatform: true },
      reply: () => ({
        nodes: [
          {
            id: 'enterprise-platform',
            name: 'Orvik 平台',
            orgcode: '001',
            areaName: '北京市-北京市',
            childrens: [
              {
                id: 'enterprise-carrier-1',
                name: '山东鲁运物流有限公司',
                orgcode: '001001',
                areaName: '山东省-济南市',
              },
              {
                id: 'enterprise-carrier-2',
                name: '江苏苏运物流有限公司',
                orgcode: '001002',
                areaName: '江苏省-南京市',
              },
            ],
          },
        ],
      }),
    },
  }),
  answer(HangXinDriverServiceProxy)({
    getRealNameUrl: {
      // `idCard` is not required: a driver without papers has no identity number to send.
      needs: {},
      reply: ({ query, driver }) =>
        query.idCard === holderOf(driver).idNo
          ? { status: 1, url: 'weixin://dl/business/?t=realName', msg: '' }
          : { status: 0, url: '', msg: '请先完成司机认证' },
    },
  }),
  ...recognitionAnswers,
  ...shipAnswers,
];
