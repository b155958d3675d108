import { useState } from "react";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { PasswordField } from "./PasswordField";
import { Sheet } from "./Sheet";
import { useSheet } from "./useSheet";

export interface Question {
  title: string;
  text: string;
  /** On the button that goes on. */
  action: string;
  danger?: boolean;
  needsPassword?: boolean;
  /** Is handed the password, which is empty where none is needed. It goes on when the sheet has closed. */
  task: (password: string) => Promise<ApiResult<unknown> | null>;
}

/** Asks before something is done with a key or webhook. */
export function Confirm({ onClose, ...question }: Question & { onClose: () => void }) {
  const { title, text, action, danger, needsPassword, task } = question;
  const [password, setPassword] = useState("");
  const { problem, busy, send } = useSheet(onClose);
  return (
    <Sheet
      title={title}
      about={
        <p>
          <EmojiText text={text} />
        </p>
      }
      words={{ send: action }}
      danger={danger}
      busy={busy}
      incomplete={needsPassword && !password}
      problem={problem}
      onSubmit={() => send(() => task(password))}
      onClose={onClose}
    >
      {needsPassword && <PasswordField value={password} onChange={setPassword} />}
    </Sheet>
  );
}
