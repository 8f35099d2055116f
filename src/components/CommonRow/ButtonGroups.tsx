import { SubmitButton } from '@/components/buttons/SubmitButton';
import type { FormState } from './FormState';
import type { FormButtonGroup } from './rows';

interface ButtonGroupsProps {
  groups: readonly FormButtonGroup[];
  form: FormState;
}

export const ButtonGroups = ({ groups, form }: ButtonGroupsProps) =>
  groups
    .flatMap(({ buttons }) => buttons)
    .map((button, index) => (
      <SubmitButton
        // biome-ignore lint/suspicious/noArrayIndexKey: a button whose text changes is still the same button.
        key={index}
        {...button}
        runner={form.runner}
        isCanRequest={(next) => form.gate(button, next)}
        dealCatch={(reason) => form.explain(button, reason)}
      />
    ));
