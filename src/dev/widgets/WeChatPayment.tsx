import { Toast } from 'orvik-app-basic-module';
import { useEffect } from 'react';
import { AppEventEmitter } from '../../shell/base/events';
import { WeChatService } from '../../stores/account/WeChatService';
import { Opener, Sample } from '../Sample';

export default function WeChatPayment() {
  useEffect(() => AppEventEmitter.addListener('PerformTasks', () => Toast.plain('PerformTasks')).remove, []);
  return (
    <Sample title="Payment in the mini program; log in first">
      <Opener title="grab" onPress={() => WeChatService.openWechat(true, { scrambleId: 'order-1', price: '20' })} />
      <Opener title="waybill" onPress={() => WeChatService.openWechat(false, { consignmentId: 'waybill-1' })} />
    </Sample>
  );
}
