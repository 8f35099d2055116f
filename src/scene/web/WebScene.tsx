import { useNavigation, useRoute } from '@react-navigation/native';
import { action, observable } from 'mobx';
import { t } from '../../i18n/I18nManager';
import { onBackKey } from '../../platform/backKey';
import { Actions } from '../../shell/base/Actions';
import { BasePage } from '../../shell/base/BasePage';
import { RequestRunner } from '../../shell/base/RequestRunner';
import { type WebSceneParams, type WebSceneRecord, webScenes } from './webScenes';

/**
 * Every scene that shows a web page or a document: its key chooses the record. It comes with the client and loads
 * only its views later, so that it can be left, and report that, before they are there.
 */
export default function WebScene(params: WebSceneParams) {
  const key = useRoute().name as keyof typeof webScenes;
  return <WebPage record={webScenes[key]} params={params} isOnTop={useNavigation().isFocused} />;
}

class WebPage extends BasePage<{ record: WebSceneRecord; params: WebSceneParams; isOnTop(): boolean }> {
  @observable private accessor namedUrl: string | undefined;
  private readonly runner = new RequestRunner();
  private isFinished = false;
  private releaseBackKey: (() => void) | undefined;

  override initData() {
    if (this.props.record.takesBackKey) this.releaseBackKey = onBackKey(() => this.close(false));
  }

  override fetchData() {
    const { record, params } = this.props;
    const { address } = record;
    if (!address) return;
    const pair = {
      loading: t(address.loading),
      requestPromise: () => address.ask(params),
      dealResponse: action((url: string | undefined) => {
        this.namedUrl = url;
      }),
    };
    void this.runner.run(() => pair, { isOpen: this.isOpen });
  }

  override clearData() {
    this.releaseBackKey?.();
    this.runner.hideLoading();
    this.props.record.report?.(this.props.params, this.isFinished);
  }

  override renderView() {
    const { record, params } = this.props;
    return record.draw({ ...params, url: this.namedUrl ?? params.url, leave: this.leave, finish: this.finish });
  }

  private readonly leave = () => void this.close(false);

  private readonly finish = () => void this.close(true);

  /** Says whether it did. */
  private close(isFinished: boolean) {
    if (!this.props.isOnTop()) return false;
    this.isFinished = isFinished;
    if (this.props.params.sourceFrom) Actions.reset('MainScreen');
    else Actions.pop();
    return true;
  }
}
