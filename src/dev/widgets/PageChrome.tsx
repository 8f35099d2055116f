import { Toast } from 'orvik-app-basic-module';
import { addDays, formatDate, today } from 'orvik-app-basic-module/dates';
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { CommonCell, type CommonCellItem } from '@/components/CommonCell';
import { EmptyStateEnum, EmptyStateView } from '@/components/EmptyStateView';
import { InnerTabs } from '@/components/InnerTabs';
import { TitleBar } from '@/components/TitleBar';
import { Opener, Sample } from '@/dev/Sample';
import { Actions } from '@/shell/base/Actions';
import { Images } from '@/shell/base/Images';
import { colors } from '@/shell/base/theme';
import { BadgeCounter } from '@/stores/notices/BadgeCounter';

const say = (text: string) => () => Toast.plain(text);

const cells: CommonCellItem[] = [
  { leftIcon: Images.mine.driver, labelText: '司机认证', certificateStatus: 'Expired', statusText: '已认证' },
  { leftIcon: Images.mine.car, labelText: '车辆认证', certificateStatus: 'ExpiringSoon', statusText: '审核中' },
  { labelText: '检查更新', showBadge: true, statusText: '6.48.10', onPress: say('its own onPress') },
  {
    labelText: '我的车队',
    statusText: 'new',
    statusStyle: { color: colors.white },
    statusViewStyle: { paddingHorizontal: 8, borderRadius: 16, backgroundColor: colors.warning },
  },
  { labelText: '不显示', showRow: false },
  { labelText: '公司地址', statusText: '山东省济南市历下区经十路1号鲁运大厦A座18层', showRightIcon: false },
];

const routes = [
  { key: 'MyDriverList', title: '司机' },
  { key: 'MyCarList', title: '车辆' },
  { key: 'Applications', title: '申请' },
];

const emptyStates = Object.values(EmptyStateEnum).filter((type) => typeof type === 'number');

export default function PageChrome() {
  const [range, setRange] = useState({
    startTime: formatDate(addDays(today(), -1), 'YYYY/MM/DD'),
    endTime: formatDate(today()),
  });
  const [tab, setTab] = useState(0);
  const bar = { onBack: say('onBack'), onRight: say('onRight') };
  return (
    <ScrollView>
      <Sample title="TitleBar">
        <TitleBar {...bar} title="意见反馈" rightTitle="反馈记录" rightTitleRedPoint />
        <TitleBar {...bar} title="账单" showGoBack={false} rightIcon={Images.common.icon_clear} badge isShowGradient />
        <TitleBar
          {...bar}
          title="平台承运人与实际承运人货物运输合同"
          rightIcon={Images.common.icon_clear}
          IconTitle="清空"
        />
      </Sample>
      <Sample title="InnerTabs and TabBadge">
        <InnerTabs routes={routes} index={tab} onIndexChange={setTab} isSpread />
        <Opener
          title="3 more vehicles"
          onPress={() => BadgeCounter.setCarListCount(BadgeCounter.counts.carListBadge + 3)}
        />
      </Sample>
      <Sample title="CommonCell">
        <CommonCell cellData={cells} onPress={({ labelText = '' }) => Toast.plain(labelText)} />
      </Sample>
      <Sample title="SelectDate">
        <Opener
          title={`${range.startTime} ~ ${range.endTime}`}
          onPress={() => Actions.push('SelectDate', { ...range, callBack: setRange })}
        />
      </Sample>
      {emptyStates.map((type) => (
        <Sample key={type} title={EmptyStateEnum[type]}>
          <EmptyStateView defaultConfig={{ type, onClick: say('onClick') }} />
        </Sample>
      ))}
    </ScrollView>
  );
}
