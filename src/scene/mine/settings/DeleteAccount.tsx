import { SubmitButton } from '@/components/buttons/SubmitButton';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { BasePage } from '@/shell/base/BasePage';
import { colors } from '@/shell/base/theme';
import { disableAccount, endingRunner } from './accountEnding';
import { EndingWarning } from './warnings';

/** Disables the account: nobody can log in with it any more. */
export default class DeleteAccount extends BasePage {
  override renderView() {
    const title = t('mine.del_66' /* 禁用账号 */);
    return (
      <Page
        titleBar={{ title }}
        bottom={<SubmitButton text={title} color={colors.alert} request={disableAccount} runner={endingRunner()} />}
      >
        <EndingWarning
          title={title}
          note={t('mine.del_73' /* 禁用提醒 */)}
          consequences={[
            t('mine.del_75' /* 禁用后将不能再次登录此账号 */),
            t('mine.del_76' /* 此账户的财产将被冻结 */),
          ]}
        />
      </Page>
    );
  }
}
