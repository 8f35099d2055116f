import { Picture, px2dp } from 'orvik-app-basic-module';
import { StyleSheet, View } from 'react-native';
import { Page } from '@/components/Page';
import { TitleBar } from '@/components/TitleBar';
import { MessageCentre } from '@/scene/message/MessageCentre';
import { MessageList } from '@/scene/message/MessageList';
import { MessageTab } from '@/scene/message/MessageTab';
import { BasePage } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
import { headGradient, textStyles } from '@/shell/base/theme';

export default class MessageScreen2 extends BasePage {
  private readonly centre = new MessageCentre();

  override initData() {
    this.disposeOnUnmount(...this.centre.watch(this));
  }

  override renderView() {
    const { centre } = this;
    return (
      <Page gradient={headGradient} isScrolled={false}>
        <View style={styles.head}>
          <Picture source={Images.message_top_bg} style={styles.picture} resizeMode="stretch" />
          <TitleBar {...centre.titleBar} style={styles.bar} rightTextStyle={textStyles.body} isShowTitleLine={false} />
          <MessageTab centre={centre} isOnPicture />
        </View>
        <MessageList centre={centre} />
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  head: { minHeight: px2dp(150) },
  picture: { position: 'absolute', width: '100%', height: '100%' },
  bar: { backgroundColor: 'transparent' },
});
