/**
 * Stores that the start, the checks before a page and the My tab need. Any other comes with its screen, and catches up.
 */
import '@/shell/settings/ServerSettingStore';
import '@/stores/location/AreaStore';
import '@/stores/certification/FieldSettingFeed';
import '@/stores/fleet/CarTeamStore';
import '@/stores/certification/certification';
import '@/stores/waybill/EntrustStore';
import '@/stores/account/LoginStore';
import '@/stores/message/MessageStore';
import '@/stores/oil/OilCardStore';
import '@/stores/wallet/PayStore';
import '@/stores/certification/OperatorStore';
import '@/stores/notices/ReminderStore';
import '@/stores/mall/ShopStore';
import '@/stores/tax/refusedPickups';
import '@/stores/notices/SignAgainStore';
import '@/stores/waybill/TaskProcessStore';
import { ApiTokenService } from 'orvik-app-basic-module';
import { HubConnector } from '@/net/HubConnector';
import { clearLeftovers } from '@/platform/leftovers';
import { unsentPhotos } from '@/platform/unsentPhotos';
import { session } from '@/shell/base/session';

session.register({
  load: () => void HubConnector.connect(ApiTokenService.getToken()),
  reset: () => HubConnector.stop(),
  leave() {
    clearLeftovers();
    unsentPhotos.clear();
  },
});
