import { action, observableRef } from 'mobx';
import { Picture, px2dp, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { ImagePickerView, ModeType } from '@/components/CommonRow/fields/ImagePickerView';
import { DetailCard } from '@/components/DetailCard';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import type { EvaluateSettingItem } from '@/model/api';
import { getImageViewUrl } from '@/net/fileLinks';
import { BillReview } from '@/net/services';
import { BasePage } from '@/shell/base/BasePage';
import { inBackground } from '@/shell/base/background';
import { Images } from '@/shell/base/Images';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles } from '@/shell/base/theme';

/** One safety check in full. The page that opens this one hands it over; only the icons of its items are loaded. */
export default class CarCheckPage extends BasePage<SceneProps<'CarCheckPage'>> {
  @observableRef private accessor settings: readonly EvaluateSettingItem[] = [];

  override fetchData() {
    inBackground(
      BillReview.getConsignmentService().getEvaluateInfoSettingList(this.isLoadingCheck ? 'zhuang' : 'shou'),
      action((settings) => {
        this.settings = settings ?? [];
      }),
    );
  }

  renderView() {
    const { evaluateInfo, imgIds, remark } = this.props.check;
    const iconOf = (itemName: string) => this.settings.find(({ name }) => name === itemName)?.ico;
    return (
      <Page
        titleBar={{
          title: t(this.isLoadingCheck ? 'labels.loadingCheck' /* 装车检查 */ : 'labels.releaseCheck' /* 放车检查 */),
          isShowGradient: true,
        }}
      >
        <View style={styles.cards}>
          {evaluateInfo?.length ? (
            <DetailCard style={styles.items}>
              {evaluateInfo.map(({ name, status }, position) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: the platform's names may repeat.
                <Item key={position} name={name} isNormal={status} icon={iconOf(name)} />
              ))}
            </DetailCard>
          ) : null}
          <DetailCard title={t('task.car_76' /* 现场图片 */)}>
            <View style={styles.photos}>
              <ImagePickerView mode={ModeType.Task} isEdit={false} images={imgIds} />
            </View>
          </DetailCard>
          <DetailCard title={t('task.car_80' /* 备注内容 */)}>
            <Text style={styles.remark}>{remark}</Text>
          </DetailCard>
        </View>
      </Page>
    );
  }

  private get isLoadingCheck() {
    return this.props.check.carEvaluateType === 'zhuangChe';
  }
}

const Item = ({ name, isNormal, icon }: { name: string; isNormal: boolean; icon?: string }) => (
  <View role="listitem" style={styles.item}>
    {icon ? <Picture source={{ uri: getImageViewUrl(icon) }} style={styles.icon} /> : <View style={styles.icon} />}
    <Text style={styles.name}>{name}</Text>
    <Picture source={isNormal ? Images.right : Images.error} style={styles.mark} />
    <Text style={[textStyles.body, { color: isNormal ? colors.start : colors.alert }]}>
      {t(isNormal ? 'labels.checkNormal' /* 正常 */ : 'components.sta_8' /* 异常 */)}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  cards: { padding: space.l, paddingTop: 0 },
  items: { paddingVertical: space.xs },
  item: { flexDirection: 'row', alignItems: 'center', columnGap: space.s, paddingVertical: space.m },
  icon: { width: px2dp(24), height: px2dp(24) },
  name: { ...textStyles.body, flex: 1 },
  mark: { width: px2dp(16), height: px2dp(16) },
  // The photos have margins of their own.
  photos: { marginHorizontal: -space.m },
  remark: { ...textStyles.body, minHeight: px2dp(100), paddingTop: space.xs },
});
