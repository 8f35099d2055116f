import { space, Toast } from 'orvik-app-basic-module';
import { CommonList, type ListItem } from 'orvik-app-basic-module/list';
import { StyleSheet, Text, View } from 'react-native';
import { CardButton } from '@/components/buttons/CardButton';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import type { TeamDriverRecord } from '@/model/api';
import { AuthApi } from '@/net/services';
import { BasePage } from '@/shell/base/BasePage';
import { LiveList } from '@/shell/base/LiveList';
import { sayNotSubmitted } from '@/shell/base/RequestRunner';
import { runnerOf } from '@/shell/base/runners';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles } from '@/shell/base/theme';
import { transferTo } from '@/stores/grab/offers';

/**
 * A fleet's leader picks one of his drivers: for the page that has opened this one, or to hand him a waybill at once.
 */
export default class MyDriver extends BasePage<SceneProps<'MyDriver'>> {
  private readonly members = new LiveList<TeamDriverRecord>({
    request: ({ filter, skipCount, maxResultCount }) =>
      AuthApi.getDriverTeamService().getDriverTeamAudteStatusList({
        searchKey: filter.key,
        auditState: 'audited',
        skipCount,
        maxResultCount,
      }),
    events: ['fleetChanged', 'fleetNews'],
  });

  override initData() {
    this.disposeOnUnmount(...this.members.watch(this));
  }

  override renderView() {
    return (
      <Page titleBar={{ title: t('car_leader.myd_141' /* 我的司机 */) }} background={colors.white} isScrolled={false}>
        <CommonList
          list={this.members}
          isShowSearch
          placeholder={t('receipt.ent_270' /* 请输入关键词进行搜索 */)}
          renderItem={this.renderMember}
        />
      </Page>
    );
  }

  private readonly renderMember = ({ item: member }: ListItem<TeamDriverRecord>) => (
    <View role="listitem" style={styles.row}>
      <View style={styles.facts}>
        <View style={styles.identity}>
          <Text style={textStyles.title}>{member.name}</Text>
          <Text style={textStyles.label}>{member.loginAccountName}</Text>
        </View>
        {member.bindCars?.length ? <Text style={textStyles.label}>{member.bindCars.join(',')}</Text> : null}
      </View>
      <CardButton type="main" text={t('car_leader.myd_89' /* 委托 */)} onClick={() => this.pick(member)} />
    </View>
  );

  private pick(member: TeamDriverRecord) {
    const { onPick } = this.props;
    if (!onPick) return this.confirmTransfer(member);
    onPick(member);
    this.close();
  }

  private confirmTransfer(member: TeamDriverRecord) {
    this.showModal({
      title: t('language.ind_82' /* 委托确认 */),
      content: (
        <Text style={styles.question}>
          {t('car_leader.myd_107' /* 该运单将由司机 */)}
          <Text style={styles.name}>{member.name}</Text>
          {t('car_leader.myd_111' /* 进行运输，是否确定委托 */)}
        </Text>
      ),
      onSubmit: () => void runnerOf(this.props.consignmentId).run(() => this.transfer(member)),
    });
  }

  private transfer({ id: driverId, name: driverName, loginAccountName: driverMobileNo }: TeamDriverRecord) {
    const { consignmentId: id, billCode, refreshList } = this.props;
    const pair = transferTo({ id, billCode }, { driverId, driverName, driverMobileNo }, () => {
      refreshList?.();
      this.close();
    });
    const dealResponse = (answer: unknown) => {
      if (answer === false) return sayNotSubmitted();
      Toast.success(t('appDriverHint:toast.receipt51' /* 转单成功 */));
      return pair.dealResponse(answer);
    };
    return { ...pair, dealResponse };
  }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', columnGap: space.m, paddingVertical: space.m },
  facts: { flex: 1, rowGap: space.s },
  identity: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: space.m },
  question: { ...textStyles.body, textAlign: 'center' },
  name: { fontWeight: 'bold' },
});
