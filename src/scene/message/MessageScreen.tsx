import { Page } from '@/components/Page';
import { BasePage } from '@/shell/base/BasePage';
import { MessageCentre } from './MessageCentre';
import { MessageList } from './MessageList';
import { MessageTab } from './MessageTab';

export default class MessageScreen extends BasePage {
  private readonly centre = new MessageCentre();

  override initData() {
    this.disposeOnUnmount(...this.centre.watch(this));
  }

  override renderView() {
    const { centre } = this;
    return (
      <Page titleBar={centre.titleBar} isScrolled={false}>
        <MessageTab centre={centre} />
        <MessageList centre={centre} />
      </Page>
    );
  }
}
