import { useRoute } from '@react-navigation/native';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { NeededRecord } from '@/shell/base/NeededRecord';
import { session } from '@/shell/base/session';
import { type WebSceneParams, type WebSceneRecord, webScenes } from './webScenes';

/**
 * All scenes that show a web page or a document. The scene's key chooses its record. Only the views are loaded on
 * demand, so that the scene can be left, and report that, before they have loaded.
 */
export default function WebScene(params: WebSceneParams) {
  const key = useRoute().name as keyof typeof webScenes;
  return <WebPage record={webScenes[key]} params={params} />;
}

class WebPage extends BasePage<{ record: WebSceneRecord; params: WebSceneParams }> {
  private readonly address = this.neededAddress();
  private readonly ownSession = session.current;
  private isFinished = false;

  override fetchData() {
    this.address?.load();
  }

  /** Reports nothing if a log-out has closed the scene: what follows would cover the login screen. */
  override clearData() {
    if (this.ownSession === session.current) this.props.record.report?.(this.props.params, this.isFinished);
  }

  override renderView() {
    const { record, params } = this.props;
    const { value: url = params.url, missing } = this.address ?? {};
    return record.draw({ ...params, url, missing, leave: this.goBack, finish: this.finish });
  }

  private readonly goBack = () => this.leave(false);

  override readonly onBack = this.props.params.sourceFrom ? this.goBack : undefined;

  private readonly finish = () => this.leave(true);

  private neededAddress() {
    const { record, params } = this.props;
    const { addressOf } = record;
    return addressOf && new NeededRecord(() => addressOf(params), { isUsable: Boolean });
  }

  private leave(isFinished: boolean) {
    if (!this.isVisible) return;
    this.isFinished = isFinished;
    if (this.props.params.sourceFrom) Actions.reset('MainScreen');
    else this.close();
  }
}
