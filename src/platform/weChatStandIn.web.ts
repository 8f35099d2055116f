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

/** What the mini program's pages find in their data; a freight that has not come is left out. */
const grabFields = [
  'orderItem',
  'carItem',
  'isNeedCarTeam',
  'driverTeamItem',
  'driverTeamList',
  'isPayInfoSelected',
  'isUseLine',
  'unitPrice',
  'isDriverScrambleCustomCount',
];
const taskFields = ['dataSource', 'drvierDetailData', 'exceptionList', 'inTransitExpensesList'];

export async function pay(path: string): Promise<WeChatAnswer> {
  const isGrab = path.startsWith('/subpackage/pages/grab_order_sure/index?');
  const data = JSON.parse(new URLSearchParams(path.split('?')[1]).get('data') ?? '{}');
  const lacking = ['isApp', 'paymentItem', ...(isGrab ? grabFields : taskFields)].filter((field) => !(field in data));
  if (lacking.length > 0) throw new Error(`The mini program misses ${lacking.join(', ')}.`);

  const { orderItem, carItem, trailerCarItem, grabOrderCount, dataSource, paymentItem } = data;
  const subject = isGrab
    ? [orderItem.id, carItem.carId, trailerCarItem?.carId, grabOrderCount]
    : [dataSource.id, paymentItem.optionsId];
  // The platform has not heard of the payment from the mini program, so the id says what it is for.
  const payment = (outcome: string) => ({
    paySource: isGrab ? 'AppGrabOrders' : 'AppTaskDetails',
    aggregationPay_Id: [issue(outcome), ...subject].join('.'),
  });
  const extraData = await ask(decodeURIComponent(path), {
    Paid: payment('success'),
    'Still paying': payment('paying'),
    Failed: payment('fail'),
    Cancel: undefined,
  });
  return { type: 'WXLaunchMiniProgramReq.Resp', extraData };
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
