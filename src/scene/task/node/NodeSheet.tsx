import { observer } from 'mobx-react-lite';
import { BOUNCE_TIME, px2sp, space, useLatest } from 'orvik-app-basic-module';
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, Text } from 'react-native';
import type { ActionButtonProps } from '@/components/buttons/ActionButton';
import { BottomButton, ButtonRow } from '@/components/buttons/BottomButton';
import { Lockable } from '@/components/Lockable';
import { MissingRecord } from '@/components/MissingRecord';
import { Sheet } from '@/components/Sheet';
import type { Missing } from '@/shell/base/NeededRecord';
import { colors, textStyles } from '@/shell/base/theme';
import { ModalEnum } from '@/shell/modals/PemoModal';
import { nodeText } from '@/stores/waybill/nodes';
import { paled } from '@/utils/shades';
import type { NodeHost } from './NodeHost';
import { submissionOf } from './NodeSubmission';

/** `onCancel` runs only when the driver himself closes the sheet. */
export const showSheet = (host: NodeHost, content: ReactNode, title = nodeText(host.node), onCancel?: () => void) =>
  host.showModal({ type: ModalEnum.Sheet, title, content, onCancel });

interface NodeSheetProps {
  host: NodeHost;
  title?: string;
  /** Why the driver has to do it again. */
  refusal?: string;
  /** The last one is the main button. */
  buttons: readonly Pick<ActionButtonProps, 'text' | 'onClick' | 'testID'>[];
  /** For a sheet that edits a record of the platform: until that has come, it shows no form and sends nothing. */
  missing?: Missing;
  /** Runs when the sheet has closed, for whatever reason. */
  onClose?: () => void;
  children: ReactNode;
}

/** The frame of every node's sheet. Nothing in it can be changed while a post of its waybill is under way. */
export const NodeSheet = observer(({ host, title, refusal, buttons, missing, onClose, children }: NodeSheetProps) => {
  const { runner } = submissionOf(host.waybill);
  const latest = useLatest(onClose);
  useEffect(() => () => latest.current?.(), [latest]);
  const row = (
    <ButtonRow>
      {buttons.map((button, index) => (
        <BottomButton
          key={button.text}
          {...button}
          type={index === buttons.length - 1 ? 'main' : undefined}
          runner={runner}
          onceTouchTime={BOUNCE_TIME}
        />
      ))}
    </ButtonRow>
  );
  return (
    <Sheet title={title ?? nodeText(host.node)} bottom={missing ? undefined : row}>
      {missing ? (
        <MissingRecord {...missing} />
      ) : (
        <Lockable style={styles.form} isLocked={runner.isRunning}>
          {refusal ? <Text style={styles.refusal}>{refusal}</Text> : null}
          {children}
        </Lockable>
      )}
    </Sheet>
  );
});

const styles = StyleSheet.create({
  form: { paddingBottom: space.s },
  refusal: {
    ...textStyles.body,
    marginBottom: space.s,
    paddingHorizontal: space.l,
    paddingVertical: space.s,
    lineHeight: px2sp(19),
    color: colors.alert,
    backgroundColor: paled(colors.alert, 0.1),
  },
});
