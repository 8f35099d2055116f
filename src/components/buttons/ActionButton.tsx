import { observer } from 'mobx-react-lite';
import { BOUNCE_TIME, Toast, useModal } from 'orvik-app-basic-module';
import { useContext, useReducer, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { PageFilesContext } from '@/shell/base/BasePage';
import { type RequestPair, RequestRunner, type RunOptions } from '@/shell/base/RequestRunner';
import type { PageFiles } from '@/shell/files/PageFiles';
import { ButtonFace, type ButtonFaceProps } from './ButtonFace';
import { type CommonModalConfig, CommonModalEnum, commonModal } from './CommonModal';

export interface ActionButtonProps extends Pick<RunOptions, 'dealCatch'>, Omit<ButtonFaceProps, 'onPress'> {
  /** Returns what a press sends, or nothing if its checks refuse. Called once: the same pair handles the response. */
  request?: () => RequestPair | undefined;
  /** A store's runner, for what must not be sent twice: the button's own one forgets its requests with the button. */
  runner?: RequestRunner;
  /** Checks the input, and calls `next`, at once or later, when the button may go on. */
  isCanRequest?: (next: () => void) => void;
  /** Asks the driver first. If it has an `onSubmit`, that is called instead of the button's own action. */
  confirmModalConfig?: CommonModalConfig;
  /** Called instead of sending a request. */
  onClick?: () => void;
}

/** What all buttons do with a press: confirmation, gate, and then the click or the request. */
export const ActionButton = observer(
  ({
    request,
    runner: given,
    isCanRequest,
    confirmModalConfig,
    dealCatch,
    onClick,
    disable,
    ...face
  }: ActionButtonProps) => {
    const modal = useModal();
    const files = useContext(PageFilesContext);
    const [own] = useState(() => new RequestRunner());
    const runner = given ?? own;
    const [round, beReadyAgain] = useReducer((count: number) => count + 1, 0);
    const sentAt = useRef(Number.NEGATIVE_INFINITY);
    const sendsPage = Boolean(request || isCanRequest);

    async function send() {
      const getPair = () => {
        const pair = request?.();
        if (pair) sentAt.current = performance.now();
        return pair;
      };
      if (!(await runner.run(getPair, { dealCatch }))) beReadyAgain();
    }

    function passGate() {
      let hasPassed = false;
      const next = () => {
        if (hasPassed) return;
        hasPassed = true;
        if (sendsPage) files.mayBeRecorded = true;
        if (onClick) onClick();
        else void send();
      };
      if (isCanRequest) isCanRequest(next);
      else next();
    }

    function press() {
      // This may be the second half of a double tap, if the first request was refused that quickly.
      if (performance.now() - sentAt.current < BOUNCE_TIME) return beReadyAgain();
      Keyboard.dismiss();
      const fault = sendsPage && photoFault(files);
      if (fault) {
        Toast.fail(fault);
        return beReadyAgain();
      }
      if (!confirmModalConfig) return passGate();
      const question = commonModal({
        type: CommonModalEnum.Confirm,
        hideTitle: true,
        onSubmit: () => {
          modal.hide();
          (onClick ?? passGate)();
        },
        onCancel: modal.hide,
        ...confirmModalConfig,
      });
      if (question) modal.show({ ...question, onClose: beReadyAgain });
    }

    return <ButtonFace {...face} disable={disable || runner.isRunning} round={round} onPress={press} />;
  },
);

/** A photo without an id would not be sent, though the driver sees it on the page; nor would the texts read from it. */
function photoFault({ uploads, readings }: PageFiles) {
  if (uploads.some(({ hasFailed }) => hasFailed))
    return t('labels.photoNotStored' /* 有图片上传失败，请重试或删除后再提交 */);
  if (uploads.length > 0) return t('labels.waitForUpload' /* 照片正在上传，请稍候再提交 */);
  return readings.length > 0 ? t('labels.waitForReading' /* 照片正在识别，请稍候再提交 */) : undefined;
}
