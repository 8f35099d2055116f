import { observer } from 'mobx-react-lite';
import { session } from '@/shell/base/session';
import { LoginStore } from '@/stores/account/LoginStore';
import IntegralShop from './home/IntegralShop';
import ShopScreen from './ShopScreen';

/** The tab of the operator's mall. It goes with a log-out, so the next driver finds nothing of the last one's. */
export default observer(() => {
  if (!session.isOpen) return null;
  return LoginStore.shopType === 'OldMall' ? <ShopScreen /> : <IntegralShop />;
});
