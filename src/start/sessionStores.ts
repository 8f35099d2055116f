/** Each of these loads something for a driver or forgets it, so it must be there before he logs in or out. */
import '../stores/AreaStore';
import '../stores/AuthFieldSettingStore';
import '../stores/CarTeamStore';
import '../stores/certification';
import '../stores/EntrustStore';
import '../stores/LoginStore';
import '../stores/MessageStore';
import '../stores/OilCardStore';
import '../stores/PayStore';
import '../stores/PickerDataStore';
import '../stores/ReminderStore';
import '../stores/ShopStore';
import '../stores/SignAgainStore';
import '../stores/TaskProcessStore';
import { ApiTokenService } from 'orvik-app-basic-module';
import { HubConnector } from '../net/HubConnector';
import { session } from '../shell/base/session';

session.register({
  load: () => void HubConnector.connect(ApiTokenService.getToken()),
  reset: () => HubConnector.stop(),
});
