import type { ReactNode } from 'react';
import { Platform } from 'react-native';
import { MissingRecord } from '@/components/MissingRecord';
import { Page } from '@/components/Page';
import { TitleBar } from '@/components/TitleBar';
import { PdfView, WebViewSwitch } from '@/components/web/lazyViews';
import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';
import type { HelpCenterEnum } from '@/model/api';
import { AuthApi, BillReview } from '@/net/services';
import { isTrustedUrl, withToken } from '@/net/trustedHosts';
import { Actions } from '@/shell/base/Actions';
import type { Missing } from '@/shell/base/NeededRecord';
import type { SceneKey } from '@/shell/base/scenes';
import { colors } from '@/shell/base/theme';
import { OilCardStore } from '@/stores/oil/OilCardStore';
import { decodeHtml } from '@/utils/html';

export interface WebSceneParams {
  url?: string;
  html?: string;
  title?: string;
  TypeId?: HelpCenterEnum;
  /** Set when the advert at the start has opened the page, which is then the only scene. */
  sourceFrom?: string;
  /** Set when the driver has opened the page by a press on a banner. */
  isBanner?: boolean;
  callBack?(): void;
  onBack?(): void;
}

/** The parameters of a scene, and its two ways out. Both do nothing while another scene lies above it. */
interface OpenScene extends WebSceneParams {
  /** Set until the platform has named the `url`. */
  missing?: Missing;
  leave(): void;
  /** Leaves because the driver has done what the page is for. */
  finish(): void;
}

export interface WebSceneRecord {
  /** For a page whose `url` the platform must name first. */
  addressOf?(params: WebSceneParams): Promise<string | undefined>;
  draw(scene: OpenScene): ReactNode;
  /** Called once when the scene has closed, whichever way that was. */
  report?(params: WebSceneParams, isFinished: boolean): void;
}

const agreementTitles: Partial<Record<HelpCenterEnum, TextKey>> = {
  registrationAgreement: 'components.com_29' /* 用户注册协议 */,
  legalDeclaration: 'components.com_30' /* 法律声明 */,
  bankAgreement: 'components.com_31' /* 绑定银行卡协议 */,
  privacyProtocol: 'components.agr_56' /* 隐私政策 */,
  scoringRules: 'components.com_33' /* 计分规则 */,
  exitMechanism: 'components.com_34' /* 退出机制公示 */,
  fundCollectionTreaty: 'components.com_35' /* 代收协议 */,
  fundCollectionAgreement: 'components.com_36' /* 代收合同 */,
  driverStatement: 'components.pemo_430' /* 车主申明 */,
  pricingRule: 'components.com_38' /* 计价规则协议 */,
  cancellationAccount: 'components.com_39' /* 平台账户注销须知 */,
  entrustDeductionAgreement: 'components.com_40' /* 委托扣款合同 */,
  entrustDeductionTreaty: 'components.com_41' /* 委托扣款协议 */,
  safetyNotice: 'components.com_42' /* 安全告知书 */,
};

const agreementTitle = (type: HelpCenterEnum = 'none') =>
  t(agreementTitles[type] ?? 'components.agr_64' /* 用户协议 */);

/** Whether the driver has signed. The signing page's own address also names the final one, after "redirect_url=". */
const isSignedAt = (url: string) => url.includes('TolvaDriverSignBack') && !url.includes('redirect_url=');

/**
 * Whether a page is an untrusted advert's, which may open neither windows nor other apps. On a phone a banner's page
 * does not count as one: no page opens windows there, and this one may lead on to a payment app.
 */
const isForeignAdvert = ({ url = '', sourceFrom, isBanner }: WebSceneParams) =>
  Boolean(sourceFrom || (isBanner && Platform.OS === 'web')) && !isTrustedUrl(url);

const drawPage = ({ url, title, missing, leave }: OpenScene) =>
  missing ? (
    <Page titleBar={{ title, onBack: leave }} background={colors.white}>
      <MissingRecord {...missing} />
    </Page>
  ) : (
    <WebViewSwitch url={url} title={title} onTitleBack={leave} />
  );

const callBack = (params: WebSceneParams) => params.callBack?.();

/** What differs between the scenes that show a web page or a document. */
export const webScenes = {
  CommonRNWebview: { draw: drawPage },

  ConsignmentContract: {
    async addressOf() {
      const answer = await BillReview.getAgreementService().getAgreementUrl({
        type: 'platformCarriertoDriverAgreement',
        isFundCollectionTreaty: false,
      });
      return answer?.url;
    },
    draw: drawPage,
    report: callBack,
  },

  ComAgreement: {
    async addressOf({ TypeId: typeId }) {
      const url = await AuthApi.getHelpCenterServerService().getHelpCenterToHtml({ typeId, accountType: 'driver' });
      return url && withToken(url, 'Token');
    },
    draw: (scene) => drawPage({ ...scene, title: agreementTitle(scene.TypeId) }),
    report: callBack,
  },

  AgreementWebview: {
    draw: ({ html, title, leave }) => <WebViewSwitch html={decodeHtml(html)} title={title} onTitleBack={leave} />,
    report: callBack,
  },

  ContractWebview: {
    draw: ({ url, html, title, sourceFrom, isBanner, leave, finish }) => (
      <WebViewSwitch
        url={url}
        html={html}
        title={title}
        kind={isForeignAdvert({ url, sourceFrom, isBanner }) ? 'advert' : 'plain'}
        isShowRenderError={false}
        onTitleBack={leave}
        onMessage={({ data }) => data === 'chongzhichenggong' && finish()}
      />
    ),
  },

  SignNameWebview: {
    draw: ({ url, title, leave, finish }) => (
      <WebViewSwitch
        url={url}
        title={title}
        kind="confidential"
        isShowRenderError={false}
        onTitleBack={leave}
        onNavigationStateChange={(report) => isSignedAt(report.url) && finish()}
      />
    ),
    report: (params, isSigned) => (isSigned ? params.callBack?.() : params.onBack?.()),
  },

  PayWeb: {
    draw: ({ url, title, leave, finish }) => (
      <WebViewSwitch
        isNativeWebView
        url={url}
        title={title}
        onTitleBack={leave}
        onPayComplete={({ status }) => (status === 'success' || status === true) && finish()}
      />
    ),
    report: () => OilCardStore.refreshOilCard(),
  },

  OilCardWebview: {
    draw: ({ url, title, leave }) => (
      <WebViewSwitch isNativeWebView url={url} title={title} isShowRenderError={false} onTitleBack={leave} />
    ),
  },

  FaceWebview: {
    draw: ({ url, title, leave }) => (
      <WebViewSwitch
        isNativeWebView
        needsCamera
        url={url}
        title={title}
        onTitleBack={leave}
        onFaceSucess={() => Actions.push('DriverCertification')}
      />
    ),
  },

  WSSignWebview: {
    draw: ({ url, html, title, leave }) => (
      <WebViewSwitch isNativeWebView url={url} html={html} title={title} onTitleBack={leave} />
    ),
  },

  DocumentPDF: {
    draw: ({ url, title, leave }) => (
      <>
        <TitleBar title={title} onBack={leave} />
        {url ? <PdfView url={url} title={title} /> : null}
      </>
    ),
  },
} satisfies Partial<Record<SceneKey, WebSceneRecord>>;
