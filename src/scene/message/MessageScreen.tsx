import { Page } from '@/components/Page';
import { BasePage } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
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

  override renderView() {
    const { centre } = this;
    return (
      <Page titleBar={centre.titleBar} isScrolled={false}>
        <MessageTab centre={centre} icons={icons} />
        <MessageList centre={centre} />
      </Page>
    );
  }
}
