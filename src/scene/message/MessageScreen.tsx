import { Page } from '../../components/Page';
import { t } from '../../i18n/I18nManager';
import { BasePage } from '../../shell/base/BasePage';
import { Images } from '../../shell/base/Images';
import { MessageStore } from '../../stores/message/MessageStore';
import { MessageCentre } from './MessageCentre';
import { MessageList } from './MessageList';
import { MessageTab, type TabIcons } from './MessageTab';

const icons: TabIcons = {
  business: { selected: Images.business_select, unselected: Images.business_unselect },
  announcement: { selected: Images.real_time_select, unselected: Images.real_time_unselect },
};

export default class MessageScreen extends BasePage {
  private readonly centre = new MessageCentre();

  override initData() {
    this.whenGone(...this.centre.watch(this));
  }

  override fetchData() {
    MessageStore.getNotReadMessageNum();
  }

  override renderView() {
    const { centre } = this;
    const title = t('MessageScreen.row107-1');
    return (
      <Page titleBar={{ title, rightTitle: t('MessageScreen.row107-2'), onRight: centre.readAll }} isScrolled={false}>
        <MessageTab centre={centre} icons={icons} ground="#fff" />
        <MessageList centre={centre} />
      </Page>
    );
  }
}
