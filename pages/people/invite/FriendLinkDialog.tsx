import { useEffect, useId, useState } from "react";
import type { FriendLinkPreview } from "../../../bridge/records/Friend";
import type { User } from "../../../bridge/records/User";
import { whereAsked, whileWanted } from "../../foundation/answers/lateAnswers";
import { answerOf } from "../../foundation/answers/session";
import { FaceButton } from "../../foundation/avatars/FaceButton";
import { nimbro } from "../../foundation/bridge";
import { Button } from "../../foundation/controls/Button";
import { Dialog, DialogActions, DialogTitle } from "../../foundation/dialogs/Dialog";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { firstName } from "../basics/names";
import styles from "./FriendLinkDialog.module.css";

type State =
  | { step: "loading" }
  | { step: "problem"; message: string }
  | { step: "self" | "ask" | "busy" | "done"; owner: User };

interface Props {
  code: string;
  onClose: () => void;
  /** The link has made us friends. */
  onFriends: () => void;
  onMessage: (userId: string) => void;
  onViewPerson?: (person: User) => void;
}

const problem = (message: string): State => ({ step: "problem", message });

function stateOf({ user: owner, relationship }: FriendLinkPreview): State {
  if (relationship === "self") return { step: "self", owner };
  return { step: relationship === "friends" ? "done" : "ask", owner };
}

function wordsOf(state: Exclude<State, { step: "loading" }>): [title: string, text: string] {
  if (state.step === "problem") return ["Invite link", state.message];
  if (state.step === "self") {
    return [
      "This is your invite link",
      "Send it to friends. You’ll automatically be friends as soon as they join.",
    ];
  }
  const { displayName, username } = state.owner;
  const name = firstName(state.owner);
  const title = state.step === "done" ? `You and ${name} are friends` : `Add ${name} as a friend?`;
  return [title, `${displayName} · @${username}`];
}

/** What somebody's invite link opens. Another code starts afresh, whatever is still on its way. */
export const FriendLinkDialog = (props: Props) => <OneLink key={props.code} {...props} />;

function OneLink({ code, onClose, onFriends, ...owners }: Props) {
  const id = useId();
  const [state, setState] = useState<State>({ step: "loading" });
  /** The owner's card may lie over this dialog when the answer comes: the focus is the card's then. */
  const [isHere, setIsHere] = useState(true);

  useEffect(
    () =>
      whileWanted(answerOf(nimbro.friends.previewLink(code)), (result) => {
        if (result) setState(result.ok ? stateOf(result.data) : problem(result.message));
      }),
    [code],
  );

  async function add(owner: User): Promise<void> {
    setState({ step: "busy", owner });
    const [result, isHere] = await whereAsked(answerOf(nimbro.friends.acceptLink(code)));
    setIsHere(isHere);
    if (!result) return;
    if (!result.ok) return setState(problem(result.message));
    setState({ step: "done", owner });
    onFriends();
  }

  const frame = { "aria-labelledby": id, width: 380, className: styles.dialog, onClose };
  if (state.step === "loading") {
    return (
      <Dialog {...frame}>
        <p id={id} role="status">
          Opening the invite link…
        </p>
      </Dialog>
    );
  }

  const [title, text] = wordsOf(state);
  const busy = state.step === "busy";
  return (
    <Dialog {...frame}>
      {state.step !== "problem" && (
        <FaceButton
          person={state.owner}
          onOpen={owners.onViewPerson}
          size={84}
          className={styles.face}
        />
      )}
      <div aria-live="polite">
        <DialogTitle id={id}>
          <EmojiText text={title} />
        </DialogTitle>
        <p>
          <EmojiText text={text} />
        </p>
      </div>
      <DialogActions>
        {(state.step === "problem" || state.step === "self") && (
          <Button autoFocus={isHere} onClick={onClose}>
            OK
          </Button>
        )}
        {/* A link can arrive while one types: no stray Enter may answer this question. */}
        {(state.step === "ask" || state.step === "busy") && (
          <>
            <Button look="quiet" onClick={onClose}>
              Not now
            </Button>
            <Button disabled={busy} aria-busy={busy} onClick={() => add(state.owner)}>
              {busy ? "Adding…" : "Add friend"}
            </Button>
          </>
        )}
        {state.step === "done" && (
          <>
            <Button look="quiet" onClick={onClose}>
              Close
            </Button>
            <Button autoFocus={isHere} onClick={() => owners.onMessage(state.owner.id)}>
              Say hi
            </Button>
          </>
        )}
      </DialogActions>
    </Dialog>
  );
}
