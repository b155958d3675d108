/*
 * Lets somebody send a friend request during the welcome, with an invite card and a phone card
 * beneath the form. A typed name goes from `SendForm` to `addFriend`, which asks the bridge and
 * puts the outcome, good or bad, in a single note under the form.
 */
import { useState } from "react";
import type { User } from "../../../../bridge/records/User";
import { answerOf } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";
import { Note, type NoteProps } from "../../../foundation/controls/Note";
import styles from "./cards.module.css";
import { InviteCard } from "./InviteCard";
import { PhoneCard } from "./PhoneCard";
import { SendForm } from "./SendForm";
import { Step, type StepPlace } from "./Step";

interface Props extends StepPlace {
  me: User;
  onFriendsChanged: () => void;
}

export function FriendsStep({ me, onFriendsChanged, ...place }: Props) {
  const [note, setNote] = useState<NoteProps>();

  // Resolves to true only when the request went through; an empty name and a failure both give
  // false.
  async function addFriend(typed: string): Promise<boolean> {
    const username = typed.replace(/^@/, "");
    if (!username) return false;
    // The old note goes first, so it can't be taken for the answer to this try.
    setNote(undefined);
    const result = await answerOf(nimbro.friends.sendRequest(username), (text) =>
      setNote({ text }),
    );
    if (!result?.ok) return false;
    const text =
      result.data.status === "accepted"
        ? `You and @${username} are friends now!`
        : `Request sent to @${username}. They’ll show up once they accept.`;
    setNote({ ok: true, text });
    onFriendsChanged();
    return true;
  }

  return (
    <Step
      {...place}
      title="Find your friends"
      lead="Nimbro is only about the people you add. Start with one."
    >
      <div className={styles.add}>
        <SendForm
          label="Their username"
          placeholder="Their username, like @robin"
          words={{ send: "Add friend", sending: "Adding…" }}
          onSend={addFriend}
        />
        {note && <Note {...note} />}
      </div>
      <div className={styles.cards}>
        <InviteCard me={me} />
        <PhoneCard />
      </div>
    </Step>
  );
}
