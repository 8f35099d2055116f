import type { WeChatAnswer } from './weChatKit';

/** The stand-in platform reads from a code whose it is, and from a payment's id how it ended. */
const issue = (meaning: string) => `${meaning}.${Date.now()}`;

export async function signIn(state: string): Promise<WeChatAnswer> {
  const answer = await ask('Who signs in?', {
    'A user with an account': { code: issue('known'), state },
    'A new user': { code: issue('new'), state },
    'An answer to another request': { code: issue('known'), state: 'another' },
    Cancel: { state },
  });
  return { type: 'SendAuth.Resp', ...answer };
}

export async function pay(path: string): Promise<WeChatAnswer> {
  const paySource = path.includes('grab_order_sure') ? 'AppGrabOrders' : 'AppTaskDetails';
  const subject = subjectOf(path);
  const extraData = await ask(decodeURIComponent(path), {
    Paid: { paySource, aggregationPay_Id: issue('success') + subject },
    'Still paying': { paySource, aggregationPay_Id: issue('paying') + subject },
    Failed: { paySource, aggregationPay_Id: issue('fail') + subject },
    Cancel: undefined,
  });
  return { type: 'WXLaunchMiniProgramReq.Resp', extraData };
}

/** The platform has not heard of the payment from the mini program, so the id says what it is for. */
function subjectOf(path: string) {
  const data = JSON.parse(new URLSearchParams(path.split('?')[1]).get('data') ?? '{}');
  const { dataSource, paymentItem, orderItem, carItem, grabOrderCount } = data;
  if (orderItem) return ['', orderItem.id, carItem?.carId, grabOrderCount].join('.');
  return dataSource ? ['', dataSource.id, paymentItem?.optionsId].join('.') : '';
}

/** A window of the browser's own, since WeChat too is another app. Closing it chooses `Cancel`. */
function ask<Answer>(question: string, answers: { Cancel: Answer; [choice: string]: Answer }) {
  const dialog = document.createElement('dialog');
  dialog.ariaLabel = 'WeChat stand-in';
  dialog.style.cssText = 'width: 260px; border: 3px solid #07c160; border-radius: 10px; overflow-wrap: anywhere';
  dialog.append(`${dialog.ariaLabel}: ${question}`);
  for (const choice of Object.keys(answers)) {
    const button = document.createElement('button');
    button.textContent = choice;
    button.style.cssText = 'width: 100%; min-height: 44px; margin-top: 8px';
    button.onclick = () => dialog.close(choice);
    dialog.append(button);
  }
  // Escape is the client's back key too.
  dialog.onkeydown = (event) => event.stopPropagation();
  document.body.append(dialog);
  dialog.showModal();
  return new Promise<Answer>((resolve) => {
    dialog.onclose = () => {
      dialog.remove();
      resolve(answers[dialog.returnValue] ?? answers.Cancel);
    };
  });
}
