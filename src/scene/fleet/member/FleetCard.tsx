import { Text, View } from 'react-native';
import { Avatar } from '@/components/Avatar';
import { CardButton } from '@/components/buttons/CardButton';
import { t } from '@/i18n/I18nManager';
import type { JoinedDriverTeam } from '@/model/api';
import { NameLine, rowStyles } from '@/scene/fleet/rowParts';
import { Actions } from '@/shell/base/Actions';
import { textStyles } from '@/shell/base/theme';
import { maskedPhone } from '@/utils/masks';

export type Standing = 'audited' | 'auditing' | 'quiting';

/**
 * One of the driver's fleets. He sees the leader's whole number only while he is a member and has not asked to leave.
 */
export function FleetCard({ fleet, standing }: { fleet: JoinedDriverTeam; standing: Standing }) {
  const { driverTeamId, name, accountName, isCollection } = fleet;
  const hasJoined = standing === 'audited';
  const open = () =>
    Actions.push('SeeApplyAddTeamPage', {
      driverTeamId,
      carTeamName: name,
      carTeamPhone: accountName,
      isDefaultCollection: isCollection,
      isShowSubmitBtn: hasJoined,
    });
  return (
    <View role="listitem" style={rowStyles.row}>
      <Avatar fileId={fleet.headUrl} />
      <View style={rowStyles.words}>
        <NameLine name={name} mark={hasJoined && isCollection ? t('car_leader.add_70' /* 默认代收 */) : undefined} />
        <Text style={textStyles.label}>{hasJoined ? accountName : maskedPhone(accountName)}</Text>
      </View>
      {standing !== 'auditing' && <CardButton type="themed" text={t('car_leader.add_88' /* 查看 */)} onClick={open} />}
    </View>
  );
}
