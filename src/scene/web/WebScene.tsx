import { useRoute } from '@react-navigation/native';
import { action, observable } from 'mobx';
import { t } from '../../i18n/I18nManager';
import { Actions } from '../../shell/base/Actions';
import { BasePage } from '../../shell/base/BasePage';
import { type WebSceneParams, type WebSceneRecord, webScenes } from './webScenes';

/**
 * Every scene that shows a web page or a document: its key chooses the record. It comes with the client and loads
 * only its views later, so that it can be left, and report that, before they are there.
 */
export default function WebScene(params: WebSceneParams) {
  const key = useRoute().name as keyof typeof webScenes;
  return <WebPage record={webScenes[key]} params={params} />;
}

class WebPage extends BasePage<{ record: WebSceneRecord; params: WebSceneParams }> {
  @observable private accessor namedUrl: string | undefined;
  private readonly runner = this.ownRunner();
  private isFinished = false;
  protected override readonly ownsWayBack = Boolean(this.props.params.sourceFrom);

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
    this.props.record.report?.(this.props.params, this.isFinished);
  }

  override renderView() {
    const { record, params } = this.props;
    return record.draw({ ...params, url: this.namedUrl ?? params.url, leave: this.onBack, finish: this.finish });
  }

  override readonly onBack = () => this.leave(false);

  private readonly finish = () => this.leave(true);

  private leave(isFinished: boolean) {
    if (!this.isSeen) return;
    this.isFinished = isFinished;
    if (this.props.params.sourceFrom) Actions.reset('MainScreen');
    else this.close();
  }
}
