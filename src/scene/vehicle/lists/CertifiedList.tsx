import { reaction } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { CommonList, type ListItem, PagedQuery, PageSize } from 'orvik-app-basic-module/list';
import type { ReactNode } from 'react';
import { BottomButton, ButtonRow } from '@/components/buttons/BottomButton';
import { Page } from '@/components/Page';
import type { TitleBarProps } from '@/components/TitleBar';
import { t } from '@/i18n/I18nManager';
import type { CarAuthRecord } from '@/model/api';
import { recordToEdit } from '@/scene/vehicle/recordToEdit';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { findAndOpen } from '@/shell/base/runners';
import type { CarAuthStore } from '@/stores/certification/vehicles';
import { CertifiedCard } from './CertifiedCard';

/** A driver's certified vehicles, or his trailers. The rows are the summary's, so they follow every review. */
export abstract class CertifiedList extends BasePage {
  protected abstract readonly summary: typeof CarAuthStore;
  protected abstract readonly form: 'addCar' | 'handCar';
  private readonly vehicles = new PagedQuery<CarAuthRecord>({
    request: async () => ((await this.summary.load()) ? { items: this.summary.record ?? [] } : undefined),
    pageSize: PageSize.whole,
  });

  override initData() {
    this.disposeOnUnmount(
      reaction(
        () => this.summary.record,
        (rows) => this.vehicles.setRows(rows ?? []),
      ),
    );
  }

  protected renderList(titleBar: TitleBarProps, head?: ReactNode) {
    const add = (
      <ButtonRow>
        <BottomButton type="main" text={t('mine.car_180' /* 添加车辆 */)} onClick={() => Actions.push(this.form)} />
      </ButtonRow>
    );
    return (
      <Page titleBar={titleBar} isScrolled={false} bottom={add}>
        {head}
        <CommonList list={this.vehicles} separator={null} renderItem={this.renderRow} />
      </Page>
    );
  }

  private readonly renderRow = ({ item }: ListItem<CarAuthRecord>) => (
    <CertifiedCard vehicle={item} onPress={() => this.open(item.id ?? '')} />
  );

  private open(carId: string) {
    void findAndOpen(
      'vehicle',
      () => recordToEdit(carId),
      (record) =>
        record ? Actions.push(this.form, { record }) : Toast.fail(t('appDriverHint:toast.getError' /* 获取失败 */)),
    );
  }
}
