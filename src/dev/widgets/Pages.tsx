import { action, observable } from 'mobx';
import { useState } from 'react';
import { Text } from 'react-native';
import { Opener } from '@/dev/Sample';
import { Actions, openDevPage } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { AppEventEmitter } from '@/shell/base/events';
import { TabPlace } from '@/shell/base/PagePlace';

const opened: Pages[] = [];

function burst() {
  AppEventEmitter.emit('PerformTasks');
  setTimeout(() => AppEventEmitter.emit('PerformTasks'), 50);
}

function loginBetween() {
  Actions.push('LoginScreen', { showBack: true });
  openDevPage('widgets/pages');
}

/** Pages on top of each other: when they reload, and which of them closes. */
export default class Pages extends BasePage {
  @observable private accessor reloads = 0;
  private readonly number = opened.push(this);

  override initData() {
    this.reloadOn(
      ['PerformTasks', 'foreground'],
      action(() => void this.reloads++),
    );
  }

  override renderView() {
    return (
      <>
        <Text testID={`page ${this.number}`}>{`page ${this.number}: ${this.reloads}`}</Text>
        <Tab number={this.number} />
        <Opener title="burst" onPress={burst} />
        <Opener title="another" onPress={() => openDevPage('widgets/pages')} />
        <Opener title="close page 2" onPress={() => opened[1]?.close()} />
        <Opener title="a login between" onPress={loginBetween} />
        <Opener title="back to the login" onPress={() => Actions.popTo('LoginScreen')} />
      </>
    );
  }
}

function Tab({ number }: { number: number }) {
  const [isSelected, setSelected] = useState(false);
  return (
    <TabPlace isVisible={isSelected}>
      <List number={number} />
      <Opener title="select the tab" onPress={() => setSelected(true)} />
    </TabPlace>
  );
}

class List extends BasePage<{ number: number }> {
  @observable private accessor reloads = 0;

  override initData() {
    this.reloadOn(
      ['PerformTasks'],
      action(() => void this.reloads++),
    );
  }

  override renderView() {
    return <Text testID={`tab ${this.props.number}`}>{`tab: ${this.reloads}`}</Text>;
  }
}
