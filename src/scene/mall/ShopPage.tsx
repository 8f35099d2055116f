import { observer } from 'mobx-react-lite';
import { session } from '@/shell/base/session';
import { LoginStore } from '@/stores/account/LoginStore';
import IntegralShop from './home/IntegralShop';
import ShopScreen from './ShopScreen';

/** The tab of the operator's mall. A log-out removes it, so that the next driver sees nothing of the one before. */
export default observer(() => {
  if (!session.isOpen) return null;
  return LoginStore.shopType === 'OldMall' ? <ShopScreen /> : <IntegralShop />;
});
