import { action, observable } from 'mobx';
import type { NativeScrollEvent } from 'react-native';

/** The scan button ducks while the driver scrolls down, and comes up when he scrolls back. */
class ScanState {
  @observable accessor showScan = true;
  private lastY = 0;

  @action setScanState(showScan: boolean) {
    this.showScan = showScan;
  }

  readonly followScroll = ({ nativeEvent: { contentOffset } }: { nativeEvent: NativeScrollEvent }) => {
    // An event without movement comes when rows are measured, and iOS lets a list spring back from beyond its top.
    if (contentOffset.y !== this.lastY) this.setScanState(contentOffset.y <= 0 || contentOffset.y < this.lastY);
    this.lastY = contentOffset.y;
  };
}

export const ScanStateStore = new ScanState();
