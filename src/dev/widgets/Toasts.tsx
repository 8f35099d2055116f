import { Toast } from 'orvik-app-basic-module';
import { Opener, Sample } from '@/dev/Sample';

export default function Toasts() {
  return (
    <Sample title="Toast">
      <Opener title="plain" onPress={() => Toast.plain('再按一次退出应用')} />
      <Opener title="success" onPress={() => Toast.success('提交成功')} />
      <Opener title="fail" onPress={() => Toast.fail('该手机号尚未注册')} />
      <Opener title="loading" onPress={() => setTimeout(Toast.loading('加载中···').hide, 2000)} />
    </Sample>
  );
}
