import { type ReactNode, useState } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { ConfirmDialog } from "../../../foundation/dialogs/ConfirmDialog";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { Item } from "../../../foundation/rows/Item";

interface Props {
  badge: ReactNode;
  name: string;
  /** Beside the name. */
  tags?: ReactNode;
  /** Lines under it, a `p` each. */
  children: ReactNode;
  /** What ending the access is called. */
  endLabel: string;
  question: { title: string; message: string };
  /** Answers when it is done, or was refused. */
  onEnd: () => Promise<unknown>;
}

export function AccessItem({ name, endLabel, question, onEnd, ...item }: Props) {
  const [asking, setAsking] = useState(false);
  const [busy, run] = useBusy();
  // The question can be closed while the request is out.
  const rests = busy && !asking;

  const end = () =>
    run(async (isWanted) => {
      await onEnd();
      if (isWanted()) setAsking(false);
    });

  return (
    <li>
      <Item
        {...item}
        name={<EmojiText text={name} />}
        actions={
          <Button
            look="wary"
            small
            disabled={rests}
            aria-busy={rests}
            onClick={() => setAsking(true)}
          >
            {endLabel}
          </Button>
        }
      />
      {asking && (
        <ConfirmDialog
          danger
          {...question}
          confirmLabel={endLabel}
          busy={busy}
          onConfirm={end}
          onCancel={() => setAsking(false)}
        />
      )}
    </li>
  );
}
