import { holderOf } from '../account/records';
import { digestOf } from '../payPasswords';
import { found } from '../refusal';
import type { PlatformState } from '../state';
import { bankCard, PAY_PASSWORD, type Wallet } from './records';

export interface ChannelChoice extends Pick<Wallet, 'channel'>, Partial<Pick<Wallet, 'view'>> {
  /** How far the driver has set up his wallet there. His money stays with him. */
  stage?: 'unopened' | 'withoutCard' | 'complete';
}

/** The operator moves a driver to another bank or payment company, and his clients hear of it. */
export function setChannel(
  state: PlatformState,
  phone: string,
  { channel, view = 'orvik', stage = 'complete' }: ChannelChoice,
) {
  const driver = found(state.driverWithPhone(phone));
  const isOpen = stage !== 'unopened';
  Object.assign(driver.wallet, {
    channel,
    view,
    isOpen,
    payPassword: isOpen ? digestOf(PAY_PASSWORD) : undefined,
    cards: stage === 'complete' ? [bankCard(holderOf(driver))] : [],
  } satisfies Partial<Wallet>);
  state.hub.push(phone, { method: 'Pay' });
  return driver.wallet;
}
