import { useRoute } from '@react-navigation/native';
import { NotBuilt } from '../../components/NotBuilt';
import { Page } from '../../components/Page';
import { t } from '../../i18n/I18nManager';

const titles = {
  PayManager: 'pay.pay_55',
  Cashier: 'pay.cas_23',
  BankListSelect: 'pay.bal_226',
  CheckPhone: 'pay.che_43',
  VerifyPhoneNumber: 'pay.ver_58',
} as const;

/** The wallet's scenes to which no road leads: a title and a way back. */
export default function UnusedPage() {
  const key = useRoute().name as keyof typeof titles;
  return (
    <Page titleBar={{ title: t(titles[key]) }}>
      <NotBuilt />
    </Page>
  );
}
