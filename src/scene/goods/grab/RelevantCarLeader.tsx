import { action, observableRef } from 'mobx';
import { Picture, px2dp, space, Toast } from 'orvik-app-basic-module';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Avatar } from '@/components/Avatar';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { EmptyStateEnum, EmptyStateView } from '@/components/EmptyStateView';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import type { GrabDriverTeam } from '@/model/api';
import { BasePage } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles } from '@/shell/base/theme';
import { maskedPhone } from '@/utils/masks';

/** The driver chooses the fleet under which he takes an order. */
export default class RelevantCarLeader extends BasePage<SceneProps<'RelevantCarLeader'>> {
  @observableRef private accessor ticked: GrabDriverTeam | undefined;

  @action private tick(leader: GrabDriverTeam) {
    this.ticked = leader;
  }

  private readonly confirm = () => {
    if (!this.ticked) return Toast.fail(t('appDriverHint:toast.car_leader190' /* 请选择车队长 */));
    this.close();
    this.props.callBack?.(this.ticked);
  };

  override renderView() {
    const { driverTeamList = [] } = this.props;
    return (
      <Page
        titleBar={{ title: t('receipt.gra_347' /* 相关车队长 */) }}
        bottom={<SubmitButton text={t('receipt.rel_83' /* 确定 */)} onClick={this.confirm} />}
      >
        {driverTeamList.length === 0 && <EmptyStateView defaultConfig={{ type: EmptyStateEnum.No_Data }} />}
        {driverTeamList.map((leader) => this.renderRow(leader, leader === this.ticked))}
      </Page>
    );
  }

  private renderRow(leader: GrabDriverTeam, isTicked: boolean) {
    return (
      <Pressable
        key={leader.driverTeamOfDriverId}
        role="radio"
        aria-checked={isTicked}
        style={styles.row}
        onPress={() => this.tick(leader)}
      >
        <Picture source={isTicked ? Images.common.check_selected : Images.common.check_normal} style={styles.tick} />
        <Avatar />
        <View style={styles.words}>
          <Text style={textStyles.title} numberOfLines={1}>
            {leader.name}
          </Text>
          <Text style={textStyles.label}>{maskedPhone(leader.loginAccountName)}</Text>
        </View>
      </Pressable>
    );
  }
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: space.m,
    padding: space.l,
    backgroundColor: colors.white,
  },
  tick: { width: px2dp(20), height: px2dp(20) },
  words: { flex: 1, rowGap: space.xs },
});
