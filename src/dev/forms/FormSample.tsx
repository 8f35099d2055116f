import { ApiTokenService, Toast } from 'orvik-app-basic-module';
import { CommonRow } from '../../components/CommonRow/CommonRow';
import { bindForm, type FormConfig } from '../../components/CommonRow/compileForm';
import { FormPage } from '../../components/CommonRow/FormPage';
import type { FormRowConfig } from '../../components/CommonRow/rows';
import { AuthApi } from '../../net/services';
import type { RequestPair } from '../../shell/base/RequestRunner';
import { PickerDataStore } from '../../stores/certification/PickerDataStore';
import { FormErrorMapper } from '../../stores/forms/FormErrorMapper';
import { PageView } from './PageView';
import { sampleStore } from './sampleStore';

/** A sample starts on the first choice of each picker. The platform gives its lists to those who are logged in. */
export async function loadChoices() {
  if (!ApiTokenService.getToken()) return;
  await Promise.all([PickerDataStore.getDriverDictionaryData(), PickerDataStore.getCarDictionaryData()]);
}

/** A form without its feature: it can be filled in, checked and sent, and nothing comes of it. */
export class FormSample extends FormPage<{ config: FormConfig }> {
  private readonly store = sampleStore(this.props.config);

  /** Any request will do: a switch of the stand-in platform for its path makes it slow, or a refusal. */
  private readonly submit = (): RequestPair => {
    Toast.success('检查通过');
    return {
      loading: '提交中...',
      requestPromise: () => AuthApi.getLoginService().getLoginArea(),
      dealResponse: () => Toast.success('提交成功'),
    };
  };

  private readonly dealCatch = (reason: unknown, rows: readonly FormRowConfig[]) =>
    this.commonRowRef?.showServerState(FormErrorMapper.dealCatch(reason, rows));

  override renderView() {
    const pageOptions = {
      generateRef: this.generateFormRef,
      onBack: this.onBack,
      onChangeText: this.store.onChangeText,
      isCanRequest: this.store.isCanRequest,
      submit: this.submit,
      dealCatch: this.dealCatch,
      addView: () => <PageView name="addView" />,
    };
    const form = bindForm(this.props.config, { rootObj: this.store, pageOptions });
    // The developers' addresses name no handler: their page adds it, too.
    return <CommonRow valueChangedHandler={this.store.onChangeText} {...form} />;
  }
}
