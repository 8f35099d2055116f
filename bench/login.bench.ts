import { openClient } from '../e2e/client';
import { type Benchmark, scriptTime } from './benchmark';
import { besideEmptyPage } from './besideEmptyPage';

export default {
  title: 'A key press at the login, and a switch of tabs',
  aim: 'a key press under 4 ms of script',
  runs: 5,
  ...besideEmptyPage(async (page, platform, isClient) => {
    // A goods link leads a visitor who is not logged in to the login screen, without a tap in between.
    await openClient(page, platform, '/findGoods?id=1');
    await page.getByLabel('请输入密码').click();
    const keys = [...'orvik1234567890'].map((key) => () => page.keyboard.press(key));
    const keyPress = await scriptTime(page, keys);

    if (isClient) await page.getByText('跳过').click();
    const taps = [];
    for (const name of ['我的', '接单']) {
      const tab = page.getByRole('tab', { name });
      await tab.click();
      const { x, y } = (await tab.boundingBox()) ?? { x: 0, y: 0 };
      taps.push(() => page.touchscreen.tap(x + 5, y + 5));
    }
    return {
      'key press, ms of script': keyPress,
      'tab switch, ms of script': await scriptTime(page, Array(8).fill(taps).flat()),
    };
  }),
} satisfies Benchmark;
