import type { SubmitEvent } from "react";
import type { InvitePreview } from "../../../../bridge/records/constellations/Joining";
import { memberCountLabel } from "../../../chat/basics/titles";
import { Button } from "../../../foundation/controls/Button";
import { Field } from "../../../foundation/controls/Field";
import { Hinted } from "../../../foundation/controls/Hint";
import { Note } from "../../../foundation/controls/Note";
import { DialogActions, DialogTitle } from "../../../foundation/dialogs/Dialog";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { ConstellationIcon } from "../../basics/ConstellationIcon";
import { constellationLink } from "../../basics/ways/inviteCodes";
import { friendsInIt } from "../../basics/ways/joining";
import styles from "./form.module.css";
import type { useInvite } from "./useInvite";

interface Props {
  titleId: string;
  invite: ReturnType<typeof useInvite>;
  problem: string | null;
  busy: boolean;
  onCancel: () => void;
  onJoin: () => void;
}

/** By the link or the code of an invite. */
export function JoinForm({ titleId, invite, problem, busy, onCancel, onJoin }: Props) {
  const { preview } = invite;

  function submit(event: SubmitEvent): void {
    event.preventDefault();
    if (preview) onJoin();
  }

  return (
    <form className={styles.form} onSubmit={submit}>
      <div className={styles.fields}>
        <header className={styles.head}>
          <DialogTitle id={titleId}>Join a constellation</DialogTitle>
          <p>
            Paste the invite link a friend sent you. Invites from friends also show up on your
            dashboard.
          </p>
        </header>
        <Hinted error={invite.problem ?? undefined} aloud>
          {(marks) => (
            <Field
              autoFocus
              label="Invite link or code"
              placeholder={constellationLink("AbC123")}
              autoComplete="off"
              spellCheck={false}
              // What is on its way stays the one that shows.
              readOnly={busy}
              value={invite.text}
              onChange={invite.setText}
              {...marks}
            />
          )}
        </Hinted>
        {preview && <Preview {...preview} />}
      </div>
      <footer className={styles.foot}>
        {problem && <Note text={problem} />}
        <DialogActions>
          <Button look="quiet" onClick={onCancel}>
            Cancel
          </Button>
          <Button type="submit" disabled={busy || !preview} aria-busy={busy}>
            {preview?.joined ? "Open" : busy ? "Joining…" : "Join"}
          </Button>
        </DialogActions>
      </footer>
    </form>
  );
}

function Preview(constellation: InvitePreview["constellation"]) {
  const { id, name, color, iconVersion, memberCount, friends, joined } = constellation;
  const facts = [memberCountLabel(memberCount), friendsInIt(friends)];
  if (joined) facts.push("You're already in it");
  return (
    <div role="status" className={styles.preview}>
      <ConstellationIcon id={id} name={name} color={color} iconVersion={iconVersion} size={44} />
      <p>
        <strong>
          <EmojiText text={name} />
        </strong>
        <EmojiText text={facts.filter(Boolean).join(" · ")} />
      </p>
    </div>
  );
}
