import { action, observable } from 'mobx';
import { Picture, px2dp, space, Toast } from 'orvik-app-basic-module';
import { CommonList, type ListItem, PageSize } from 'orvik-app-basic-module/list';
import { StyleSheet, Text, View } from 'react-native';
import { Avatar } from '@/components/Avatar';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { Tick } from '@/components/CommonRow/fields/Tick';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import type { DriverTeamLeader } from '@/model/api';
import { AuthApi } from '@/net/services';
import { NameLine, rowStyles } from '@/scene/fleet/rowParts';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
import { LiveList } from '@/shell/base/LiveList';
import { RequestRunner } from '@/shell/base/RequestRunner';
import { textStyles } from '@/shell/base/theme';
import { ModalEnum } from '@/shell/modals/PemoModal';
import { settings } from '@/shell/settings/settings';
import { maskedPhone } from '@/utils/masks';
import { isNotEmpty } from '@/utils/values';
import { checkJoining, type JoinStep } from './joinChecks';

/** The driver picks the fleet that he wants to join, by its leader. */
export default class ChooseCarLeader extends BasePage {
  @observable private accessor chosenId: string | undefined;
  private readonly leaders = new LiveList<DriverTeamLeader>({
    request: ({ filter, skipCount, maxResultCount }) =>
      AuthApi.getDriverTeamService().getAppDriverTeamList({
        auditState: 'audited',
        searchKey: filter.key,
        skipCount,
        maxResultCount,
      }),
    pageSize: PageSize.usual,
  });
  private readonly runner = new RequestRunner();

  override initData() {
    this.disposeOnUnmount(...this.leaders.watch(this));
  }

  override renderView() {
    return (
      <Page
        titleBar={{ title: t('car_leader.cho_216' /* 选择车队长 */) }}
        isScrolled={false}
        bottom={<SubmitButton text={t('car_leader.cho_217' /* 确定 */)} onClick={this.confirm} />}
      >
        <CommonList
          list={this.leaders}
          isShowSearch
          placeholder={t('receipt.ent_270' /* 请输入关键词进行搜索 */)}
          renderItem={this.renderLeader}
          separator={null}
        />
      </Page>
    );
  }

  private readonly renderLeader = ({ item: leader }: ListItem<DriverTeamLeader>) => (
    <View role="listitem" style={[rowStyles.row, styles.row]}>
      <Tick
        role="radio"
        label={leader.name}
        isTicked={leader.id === this.chosenId}
        onPress={() => this.choose(leader.id)}
      />
      <Avatar fileId={leader.headUrl} />
      <View style={rowStyles.words}>
        <NameLine name={leader.name} mark={leader.drivinglicenceType} />
        <View style={[rowStyles.line, styles.facts]}>
          <Text style={textStyles.label}>{maskedPhone(leader.loginAccountName)}</Text>
          {settings.isOpenCreditRating && isNotEmpty(leader.socre) && (
            <View style={styles.score}>
              <Picture source={Images.credit_score} style={styles.scoreIcon} resizeMode="contain" />
              <Text style={textStyles.label}>{`${t('car_leader.cho_106' /* 信誉分 */)}${leader.socre}`}</Text>
            </View>
          )}
        </View>
      </View>
    </View>
  );

  @action private choose(id: string) {
    this.chosenId = id;
  }

  private readonly confirm = () => {
    // After a search the leader whom the driver has ticked may no longer be in the list.
    const id = this.leaders.rows.find((leader) => leader.id === this.chosenId)?.id;
    if (!id) return Toast.fail(t('appDriverHint:toast.car_leader190' /* 请选择车队长 */));
    void this.runner.run(() => ({
      loading: t('appDriverHint:toast.loading' /* 加载中··· */),
      requestPromise: () => checkJoining(id),
      isWanted: () => this.isVisible && id === this.chosenId,
      dealResponse: (step) => this.take(step, { id }),
    }));
  };

  private take(step: JoinStep, item: { id: string }) {
    switch (step.next) {
      case 'stayInOneFleet':
        return Toast.fail(t('appDriverHint:toast.car_leader128' /* 不允许同时加入多个车队！ */));
      case 'refusal':
        return this.showModal({
          type: ModalEnum.Alert,
          title: t('car_leader.cho_198' /* 提示 */),
          content: step.reason,
        });
      case 'authorisation':
        return Actions.push('AgreeEntrustDeductionPage', { item });
      case 'application':
        return Actions.replace('SubmitCarTeamApplyPage', { item, isEntrustAgreement: step.isEntrustAgreement });
    }
  }
}

const styles = StyleSheet.create({
  row: { paddingLeft: space.xs },
  facts: { flexWrap: 'wrap' },
  score: { flexDirection: 'row', alignItems: 'center', columnGap: space.xs },
  scoreIcon: { width: px2dp(14), height: px2dp(14) },
});
