import { Failure } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { CodeFailure } from '@/platform/lateCode';
import { nativeShell } from '@/platform/nativeShell';
import { showPageModal } from '@/shell/modals/PemoModal';

export const failureTexts = {
  unreachable: 'components.ini_61' /* 网络连接失败 */,
  outdated: 'components.cod_31' /* 发现新版本 */,
  faulty: 'components.ini_64' /* 哎，系统开了个小差~ */,
} as const;

export const failureOf = (reason: unknown): CodeFailure =>
  reason === 'unreachable' || reason === 'outdated' ? reason : 'faulty';

/** For an `import()` that the driver waits for. It fails like a request, and he has been told why. */
export async function awaitCode<Code>(code: Promise<Code>) {
  try {
    return await code;
  } catch (reason) {
    const failure = failureOf(reason);
    const content = t(failureTexts[failure]);
    if (failure !== 'outdated') throw new Failure('refused').tell(content);
    // He is asked, because loading the page anew takes away what he has typed.
    showPageModal({
      content,
      submitText: t('components.cod_39' /* 立即更新 */),
      onSubmit: () => nativeShell.restart(),
    });
    throw new Failure('dropped');
  }
}
