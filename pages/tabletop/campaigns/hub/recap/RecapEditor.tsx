import { useRef } from "react";
import type { GameSession } from "../../../../../bridge/records/tabletop/Hub";
import { nothing, shape, wholeText } from "../../../../../bridge/shape";
import type { DraftOf } from "../../../../foundation/answers/drafts";
import { answerOf } from "../../../../foundation/answers/session";
import { useBusy } from "../../../../foundation/answers/useBusy";
import { Button } from "../../../../foundation/controls/Button";
import { reveal } from "../../../../foundation/reveal";
import { useCfStore } from "../../../basics/cf";
import { api } from "../../../basics/client";
import { useHubCopy } from "../hubCopy";
import styles from "./RecapEditor.module.css";

const drafted = shape<{ draft: string }>({ draft: wholeText });

/** What is written already stays before it. */
const withDraft = (text: string, draft: string): string =>
  text.trim() ? `${text.trim()}\n\n${draft}` : draft;

interface Props {
  session: GameSession;
  form: DraftOf<{ recap: string }>;
  /** Once it is saved. */
  onDone: () => void;
}

export function RecapEditor({ session, form, onDone }: Props) {
  const cf = useCfStore();
  const hub = useHubCopy();
  const text = form.fields.recap;
  const write = (recap: string) => form.change({ recap });
  const [isSaving, save] = useBusy();
  const [isPosting, post] = useBusy();
  const [isDrafting, draft, leaveDraft] = useBusy();
  const area = useRef<HTMLTextAreaElement>(null);
  const isPosted = session.recapPostedAt !== null;
  const rests = form.isSending;
  const path = `/campfire/sessions/${session.id}`;

  async function send(how: { post?: true }, isWanted: () => boolean): Promise<void> {
    leaveDraft();
    const call = api.patch(path, nothing, { recap: text, ...how });
    if ((await form.whileSending(hub.sendWords(call))) && isWanted()) onDone();
  }

  async function addDraft(isWanted: () => boolean): Promise<void> {
    const answer = await answerOf(api.post(`${path}/draft`, drafted), cf.getState().say);
    // Its game master may have written on meanwhile.
    if (answer?.ok && isWanted() && area.current)
      write(withDraft(area.current.value, answer.data.draft));
  }

  return (
    <div ref={reveal} className={styles.editor} data-written={form.isWritten}>
      <textarea
        ref={area}
        aria-label="Recap"
        className={styles.text}
        // What is typed while it goes out would be lost with the editor.
        readOnly={rests}
        value={text}
        onChange={({ target }) => write(target.value)}
      />
      <div className={styles.buttons}>
        <Button
          look="quiet"
          small
          disabled={rests || isDrafting}
          aria-busy={isDrafting}
          onClick={() => void draft(addDraft)}
        >
          Draft from the session
        </Button>
        <div>
          {!isPosted && (
            <Button
              look="quiet"
              small
              disabled={rests}
              aria-busy={isSaving}
              onClick={() => void save((isWanted) => send({}, isWanted))}
            >
              Save
            </Button>
          )}
          <Button
            small
            disabled={rests}
            aria-busy={isPosting}
            onClick={() => void post((isWanted) => send({ post: true }, isWanted))}
          >
            {isPosted ? "Save" : "Post for players"}
          </Button>
        </div>
      </div>
    </div>
  );
}
