import { Observer } from 'mobx-react-lite';
import { GoodsGrid } from '@/scene/mall/goods/GoodsGrid';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { keepFresh } from '@/shell/base/reloads';
import { ActivityCard, ClassTitle, LearnCard, MessageCard } from './cards';
import { IntegralHead } from './IntegralHead';
import { MallHome } from './MallHome';

/** The points mall's first page: four cards above all goods. */
export default class IntegralShop extends BasePage {
  private readonly home = new MallHome();

  override initData() {
    this.disposeOnUnmount(...keepFresh(this, ['priceChanged'], this.home.goods));
  }

  override renderView() {
    return <GoodsGrid goods={this.home.goods} header={this.renderHeader} />;
  }

  private readonly renderHeader = () => (
    <>
      <IntegralHead />
      <MessageCard />
      <Observer>{() => <ActivityCard activities={this.home.activities} />}</Observer>
      <Observer>{() => <LearnCard courses={this.home.courses} onPress={this.home.open} />}</Observer>
      <ClassTitle onPress={() => Actions.push('MoreShop')} />
    </>
  );
}
