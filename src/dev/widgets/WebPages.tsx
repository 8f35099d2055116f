import { ApiTokenService, Toast } from 'orvik-app-basic-module';
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { WebViewSwitch } from '@/components/web/WebViewSwitch';
import { Opener, Sample } from '@/dev/Sample';
import { getImageViewUrl } from '@/net/fileLinks';
import { UrlConfig } from '@/net/serviceConfig';
import { BillReview } from '@/net/services';
import { readAsBase64 } from '@/platform/pdfFiles';
import type { WebViewHandle } from '@/platform/webView';
import { Actions } from '@/shell/base/Actions';
import { inBackground } from '@/shell/base/background';
import { colors } from '@/shell/base/theme';

const page = (name: string) => `${UrlConfig.WEB_API}/Html/${name}`;

/** Under this other name the stand-in platform is a host that the client does not know. */
const foreign = (url: string) => url.replace('localhost', '127.0.0.1');

const ARTICLE = `&lt;h2&gt;春运安全提示&lt;/h2&gt;&lt;p&gt;雨雪天气请&amp;quot;减速慢行&amp;quot;。&lt;/p&gt;
&lt;script&gt;document.body.textContent = 'The script has run.'&lt;/script&gt;`;

const bankForm =
  () => `<form method="post" action="${foreign(page('bank'))}"><input type="hidden" name="户名" value="张三"></form>
<script>document.forms[0].submit()</script>`;

export default function WebPages() {
  const [reports, setReports] = useState<string[]>([]);
  const report = (name: string) => () => setReports((earlier) => [...earlier, name]);
  const callBack = report('callBack');
  const contract = (url: string) => Actions.push('ContractWebview', { url, title: '合同查看' });

  const scenes = {
    ComAgreement: () => Actions.push('ComAgreement', { TypeId: 'privacyProtocol', callBack }),
    ConsignmentContract: () => Actions.push('ConsignmentContract', { title: '货物运输合同', callBack }),
    AgreementWebview: () => Actions.push('AgreementWebview', { html: ARTICLE, title: '公告', callBack }),
    CommonRNWebview: () => Actions.push('CommonRNWebview', { url: foreign(page('messages')), title: '外部网页' }),
    ContractWebview: () => contract(page('messages')),
    'ContractWebview, a PDF': () => contract(getImageViewUrl('pdf-contract')),
    'ContractWebview, a picture': () => contract(getImageViewUrl('pic-loading')),
    'ContractWebview, an advert': () =>
      Actions.reset('ContractWebview', { url: foreign(page('messages')), title: '活动', sourceFrom: 'AD' }),
    SignNameWebview: () =>
      inBackground(BillReview.getAgreementService().getTolvaDriverSignUrl('sample'), (url) =>
        Actions.push('SignNameWebview', { url, title: '手写签名', callBack, onBack: report('onBack') }),
      ),
    PayWeb: () => Actions.push('PayWeb', { url: page('messages'), title: '在线支付' }),
    FaceWebview: () => Actions.push('FaceWebview', { url: page('face'), title: '实名核验' }),
    DocumentPDF: () =>
      inBackground(readAsBase64(getImageViewUrl('pdf-contract')), (content) =>
        Actions.push('DocumentPDF', { url: `data:application/pdf;base64,${content}`, title: '货物运输合同' }),
      ),
  };

  return (
    <ScrollView>
      <Sample title={ApiTokenService.getToken() ? 'Scenes' : 'Scenes (contracts and files need a login)'}>
        {Object.entries(scenes).map(([title, open]) => (
          <Opener key={title} title={title} onPress={open} />
        ))}
      </Sample>
      <Sample title="What the scenes have reported">
        <Text style={styles.reports} testID="reports">
          {reports.join(' ')}
        </Text>
      </Sample>
      <Embedded />
    </ScrollView>
  );
}

function Embedded() {
  const view = useRef<WebViewHandle>(null);
  const [shown, show] = useState('');
  const views = {
    history: (
      <WebViewSwitch
        ref={view}
        url={page('messages')}
        rightTitle="上一页"
        onTitleRightBack={() => view.current?.goBack()}
      />
    ),
    POST: <WebViewSwitch url={page('bank')} method="POST" body={{ 备注: 'a&b=c', submit: 2 }} showTitleBar={false} />,
    'bank form': <WebViewSwitch isNativeWebView html={bankForm()} title="开户" isBaofuH5 />,
    bridge: (
      <WebViewSwitch
        isNativeWebView
        url={page('messages')}
        title="充值"
        onPayComplete={({ status }) => Toast.plain(`onPayComplete ${status}`)}
      />
    ),
    'refused address': <WebViewSwitch url="javascript:alert(1)" showTitleBar={false} />,
  };
  return (
    <Sample title="WebViewSwitch">
      {Object.entries(views).map(([title, element]) => (
        <View key={title}>
          <Opener title={title} onPress={() => show(title)} />
          {shown === title && <View style={styles.box}>{element}</View>}
        </View>
      ))}
    </Sample>
  );
}

const styles = StyleSheet.create({
  reports: { minHeight: 44, padding: 14, backgroundColor: colors.white },
  box: { height: 440 },
});
