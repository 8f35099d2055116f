import { ActionButton, type ActionButtonProps } from './ActionButton';

/** The small button at the foot of a card. */
export const CardButton = (button: ActionButtonProps) => <ActionButton {...button} place="card" />;
