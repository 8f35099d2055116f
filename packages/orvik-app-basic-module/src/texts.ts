import { action, observableRef } from 'mobx';

/** The texts that this package shows by itself. The host replaces them once its language is settled. */
const builtIn = {
  networkNotConnected: '网络未连接',
  networkNotSmooth: '网络不通畅',
  loadingNow: '正在加载',
  notData: '没有更多数据了',
  networkConnectionFailed: '网络连接失败',
  checkYourNetwork: '请检查您的网络设置或下拉刷新',
  noDataYet: '暂无数据',
  systemError: '哎，系统开了个小差~',
  clickReturnHome: '点击回到首页再试试吧',
  returnHome: '回到首页',
  keywordSearch: '请输入关键词进行搜索',
  yearUnit: '年',
  monthUnit: '月',
  dayUnit: '日',
  hoursUnit: '时',
  minutesUnit: '分',
  secondsUnit: '秒',
  expiredTips: '证件已过期',
  expiringSoonTips: '证件即将过期',
  selectTimeTitle: '选择时间',
  currentTime: '当前时间',
  selectedTimeCannotLess: '选择时间不能小于',
  selectedTimeCannotGreater: '选择时间不能大于',
  longTerm: '长期',
  confirm: '确定',
  cancel: '取消',
  clear: '清除',
  loadAgain: '加载失败，点击重试',
};

export type BasicModuleTexts = typeof builtIn;

class BasicModule {
  @observableRef accessor appData: Partial<BasicModuleTexts> = builtIn;

  @action initData(texts: Partial<BasicModuleTexts>) {
    this.appData = texts;
  }
}

export const AppBasicModule = new BasicModule();
