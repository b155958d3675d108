import { useId, useState } from "react";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { ScheduledMessage } from "../../../bridge/records/ScheduledMessage";
import { CloseButton } from "../../foundation/controls/CloseButton";
import { Dialog, DialogTitle } from "../../foundation/dialogs/Dialog";
import { EmptyScene } from "../../foundation/scenes/EmptyScene";
import { scheduled } from "../basics/chatTools";
import { type Edit, ScheduledEntry } from "./ScheduledEntry";
import styles from "./ScheduledPanel.module.css";
import { earliestInputValue } from "./when";

interface Props {
  conversationId: string;
  /** Never changed from here: the server announces each change. */
  list: readonly ScheduledMessage[];
  onProblem: (text: string) => void;
  onClose: () => void;
}

export function ScheduledPanel({ conversationId, list, onProblem, onClose }: Props) {
  const titleId = useId();
  const [earliest] = useState(earliestInputValue);
  const [editing, setEditing] = useState<{ id: string; edit: Edit } | null>(null);
  const [busyId, setBusyId] = useState<string | null>(null);
  const [problem, setProblem] = useState<{ id: string; text: string } | null>(null);

  async function run(id: string, task: Promise<ApiResult<unknown>>): Promise<void> {
    setBusyId(id);
    setProblem(null);
    const answer = await task;
    setBusyId(null);
    if (!answer.ok) {
      const text = answer.message || "Something went wrong. Try again.";
      // The entry says it too: the chat's notice lies under the backdrop.
      setProblem({ id, text });
      return onProblem(text);
    }
    // What is being typed into another entry stays.
    setEditing((current) => (current?.id === id ? null : current));
  }

  return (
    <Dialog width={520} className={styles.panel} aria-labelledby={titleId} onClose={onClose}>
      <div className={styles.head}>
        <div>
          <DialogTitle id={titleId}>Scheduled messages</DialogTitle>
          <p>Only you can see these until they're sent.</p>
        </div>
        <CloseButton onClick={onClose} />
      </div>
      {list.length === 0 ? (
        <EmptyScene
          kind="scheduled"
          layout="small"
          title="Nothing waiting to be sent"
          text="Type a message, then use the clock by Send (or right-click Send) to pick a time. It waits here until then."
        />
      ) : (
        <ul className={styles.list}>
          {list.map((entry) => {
            const { id } = entry;
            return (
              <ScheduledEntry
                key={id}
                entry={entry}
                edit={editing?.id === id ? editing.edit : null}
                busy={busyId === id}
                problem={problem?.id === id ? problem.text : null}
                earliest={earliest}
                onEdit={(edit) => {
                  setEditing(edit && { id, edit });
                  setProblem(null);
                }}
                onSave={(changes) => run(id, scheduled.edit(conversationId, id, changes))}
                onSendNow={() => run(id, scheduled.sendNow(conversationId, id))}
                onDelete={() => run(id, scheduled.remove(conversationId, id))}
              />
            );
          })}
        </ul>
      )}
    </Dialog>
  );
}
