import { OnceTouch } from 'orvik-app-basic-module';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { TitleBar } from '@/components/TitleBar';
import { openDevPage } from '@/shell/base/Actions';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { BasePage } from '@/shell/base/BasePage';
import { colors } from '@/shell/base/theme';
import { devPages } from './pages';

/** The page at `/dev/<path>`, or the list of the pages below that address. */
export default class DevPage extends BasePage<{ path?: string }> {
  override renderView() {
    const { path = '' } = this.props;
    const Page = devPages[path];
    return (
      <View style={styles.page}>
        <TitleBar title={path} />
        {Page ? <Page /> : <PagesBelow path={path} />}
      </View>
    );
  }
}

const PagesBelow = ({ path }: { path: string }) => (
  <ScrollView>
    {Object.keys(devPages)
      .filter((other) => other.startsWith(path))
      .map((other) => (
        <OnceTouch key={other} style={styles.link} onPress={() => openDevPage(other)}>
          <Text>{other}</Text>
        </OnceTouch>
      ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  page: { flex: 1, paddingBottom: AppGlobal.SafetyHeight },
  link: { padding: 16, borderBottomWidth: 1, borderColor: colors.line, backgroundColor: colors.white },
});
