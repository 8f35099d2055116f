import { px2dp, space } from 'orvik-app-basic-module';
import { CommonList, type ListItem } from 'orvik-app-basic-module/list';
import { memo, useCallback } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Avatar } from '@/components/Avatar';
import { CardButton } from '@/components/buttons/CardButton';
import { t } from '@/i18n/I18nManager';
import type { TeamDriverRecord } from '@/model/api';
import { rowStyles } from '@/scene/fleet/rowParts';
import { colors, textStyles, whiteCard } from '@/shell/base/theme';
import { usePemoModal } from '@/shell/modals/PemoModal';
import { asksToJoin, type FleetMembers } from './FleetMembers';

export const MyDriverList = memo(({ members }: { members: FleetMembers }) => {
  const renderItem = useCallback(
    ({ item }: ListItem<TeamDriverRecord>) => <MemberCard member={item} members={members} />,
    [members],
  );
  return (
    <CommonList
      list={members}
      isShowSearch
      placeholder={t('receipt.ent_270' /* 请输入关键词进行搜索 */)}
      renderItem={renderItem}
      separator={null}
    />
  );
});

interface MemberProps {
  member: TeamDriverRecord;
  members: FleetMembers;
}

const MemberCard = ({ member, members }: MemberProps) => (
  <View role="listitem" style={styles.card}>
    <View style={[rowStyles.line, styles.top]}>
      <Text style={styles.name}>{member.name}</Text>
      <View style={styles.buttons}>
        <Buttons member={member} members={members} />
      </View>
    </View>
    <View style={rowStyles.line}>
      <Avatar fileId={member.headPicture} />
      <View style={rowStyles.words}>
        <Text style={textStyles.body}>{member.loginAccountName}</Text>
        <Text style={textStyles.label}>{member.defCarInfo}</Text>
      </View>
    </View>
  </View>
);

function Buttons({ member, members }: MemberProps) {
  const { showModal } = usePemoModal();
  const review = () => members.review(member);
  if (asksToJoin(member)) return <CardButton type="main" text={t('car_leader.myd_90' /* 审核 */)} onClick={review} />;
  if (member.auditState === 'quiting') {
    return (
      <CardButton type="main" text={t('car_leader.car_68' /* 确认解除 */)} color={colors.alert} onClick={review} />
    );
  }
  const confirmRelease = () =>
    showModal({
      title: t('car_leader.myd_56' /* 解除关系 */),
      content: (
        <View style={styles.question}>
          <Text style={textStyles.title}>{member.name}</Text>
          <Text style={textStyles.label}>{member.loginAccountName}</Text>
          <Text style={styles.words}>{t('car_leader.myd_58' /* 是否解除司机与车队之间的关系！ */)}</Text>
        </View>
      ),
      cancelText: t('car_leader.myd_60' /* 取消 */),
      submitText: t('car_leader.myd_61' /* 解除 */),
      isDestructive: true,
      onSubmit: () => members.release(member),
    });
  return (
    <>
      {member.auditState === 'auditReject' && <Text style={styles.refused}>{t('components.sta_9' /* 已拒绝 */)}</Text>}
      <CardButton
        text={t('car_leader.myd_61' /* 解除 */)}
        color={colors.alert}
        style={styles.narrow}
        onClick={confirmRelease}
      />
      <CardButton text={t('car_leader.add_88' /* 查看 */)} type="themed" style={styles.narrow} onClick={review} />
      <CardButton
        text={t('car_leader.myd_112' /* 默认用车 */)}
        style={styles.narrow}
        onClick={() => members.chooseDefaultCar(member)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  card: { ...whiteCard, paddingTop: space.xs, rowGap: space.m },
  top: { flexWrap: 'wrap', paddingBottom: space.xs, borderBottomWidth: 1, borderColor: colors.separator },
  name: { ...textStyles.title, flexShrink: 1, paddingVertical: space.s },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    columnGap: space.s,
    marginLeft: 'auto',
  },
  narrow: { minWidth: px2dp(56) },
  refused: { ...textStyles.body, color: colors.alert },
  question: { alignItems: 'center', rowGap: space.xs },
  words: { ...textStyles.body, textAlign: 'center' },
});
