import { when } from 'mobx';
import { Actions } from '@/shell/base/Actions';
import type { CardEdit } from '@/shell/base/scenes';
import { session } from '@/shell/base/session';
import { PayCenterStore } from '@/stores/wallet/PayCenterStore';

let held: { pwd: string } | undefined;

/** The `pwd` that allows the open form to change its card. It is a secret, so no scene gets it as a parameter. */
export const cardProof = () => held?.pwd;

/** Opens the channel's form to change a card. `pwd` is forgotten when that form has closed. */
export function editBank({ bankData, updateBank }: Omit<CardEdit, 'editBank'>, pwd?: string) {
  const form = PayCenterStore.channel?.form;
  if (!form) return;
  const proof = pwd ? { pwd } : undefined;
  held = proof;
  Actions.push(form, { editBank: true, bankData, updateBank });
  when(
    () => Actions.currentScene !== form && !Actions.isOpen(form),
    () => {
      if (held === proof) held = undefined;
    },
  );
}

session.register({
  reset() {
    held = undefined;
  },
});
