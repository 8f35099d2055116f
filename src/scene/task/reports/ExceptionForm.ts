import { action, actionBound, observableRef } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { AddExceptionInput, ExceptionTypeEnum } from '@/model/api';
import { StorageKeys } from '@/model/StorageKeys';
import { BillReview } from '@/net/services';
import { StorageUtil } from '@/platform/StorageUtil';
import { finishOrFail, type RequestPair, RequestRunner } from '@/shell/base/RequestRunner';

interface ExceptionKind {
  title: string;
  id: ExceptionTypeEnum;
}

/** The report of an exception while the driver fills it in. */
export class ExceptionForm {
  @observableRef accessor errorItems: readonly ExceptionKind[] = [
    { title: t('language.ind_18' /* 货物异常 */), id: 'goods' },
    { title: t('language.ind_19' /* 车辆异常 */), id: 'truck' },
    { title: t('language.ind_20' /* 装载异常 */), id: 'loading' },
    { title: t('language.ind_21' /* 天气异常 */), id: 'weather' },
    { title: t('language.ind_22' /* 交通异常 */), id: 'traffic' },
    { title: t('language.ind_23' /* 其他异常 */), id: 'other' },
  ];
  @observableRef accessor errorType: ExceptionTypeEnum | undefined = 'goods';
  /** File ids. */
  @observableRef accessor images: readonly string[] = [];
  readonly runner = new RequestRunner();
  private description = '';

  constructor(
    private readonly consignmentId: string,
    private readonly onReported: () => void,
  ) {}

  /** If kinds are stored on the phone, they take the place of the built-in ones. */
  loadKinds() {
    const take = action((stored: { DATA?: ExceptionKind[] } | '') => {
      if (!stored) return;
      this.errorItems = stored.DATA ?? [];
      this.errorType = this.errorItems[0]?.id;
    });
    StorageUtil.getObjectData<{ DATA?: ExceptionKind[] }>(StorageKeys.ABNORMAL_LABEL).then(take, () => {});
  }

  @actionBound itemClick(id: ExceptionTypeEnum) {
    this.errorType = id;
  }

  @actionBound setImages(images: string[]) {
    this.images = images;
  }

  readonly setDescription = (text: string) => {
    this.description = text;
  };

  readonly isCanRequest = (next: () => void) =>
    this.runner.isRunning ? Toast.info(t('language.ind_15' /* 正在提交 */)) : next();

  readonly send = () => void this.runner.run(() => this.report());

  private report(): RequestPair | undefined {
    if (!this.description) return void Toast.fail(t('appDriverHint:toast.exceptionDescription' /* 请填写异常描述 */));
    if (this.images.length === 0) return void Toast.fail(t('appDriverHint:toast.pleaseUploadImage' /* 请上传图片 */));
    const service = BillReview.getConsignmentService();
    const report: AddExceptionInput = {
      consignmentId: this.consignmentId,
      exceptionType: this.errorType ?? '',
      exceptionContent: this.description,
      attachs: this.images.join(','),
    };
    const done = () => {
      Toast.success(t('language.ind_24' /* 提交成功 */));
      this.onReported();
    };
    return {
      loading: t('language.ind_25' /* 上传中... */),
      requestPromise: () => service.addException(report),
      dealResponse: done,
      async dealNoAnswer() {
        // The report is found by its photos, which no other one has.
        const reports = await service.getExceptionByConsignmentId(report.consignmentId);
        const isFiled = reports?.some(({ attachs }) => attachs === report.attachs);
        finishOrFail(isFiled, done);
      },
    };
  }
}
