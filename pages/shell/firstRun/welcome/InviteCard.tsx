import { useState } from "react";
import type { User } from "../../../../bridge/records/User";
import { answerOf } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";
import { Button, LinkButton } from "../../../foundation/controls/Button";
import { Note, type NoteProps } from "../../../foundation/controls/Note";
import { LinkIcon } from "../../../foundation/icons/editing";
import { CheckIcon } from "../../../foundation/icons/forms";
import { useCopied } from "../../../people/basics/copyLink";
import {
  FRIEND_LINK_PITCH,
  friendLinkText,
  friendLinkUrl,
  loadFriendLink,
  useFriendLink,
} from "../../../people/basics/friendLink";
import { noteInvited } from "../../../people/basics/invited";
import styles from "./cards.module.css";
import { SendForm } from "./SendForm";

/** For friends who have no account yet: a link, or an e-mail. */
export function InviteCard({ me }: { me: User }) {
  const { link, problem } = useFriendLink();
  const { copied, copy } = useCopied();
  const [mailing, setMailing] = useState(false);
  const [note, setNote] = useState<NoteProps>();

  async function copyLink(): Promise<void> {
    if (!link) {
      void loadFriendLink();
      return setNote({ text: problem ?? "Your link is still being made." });
    }
    const done = await copy(link.code);
    setNote(done ? undefined : { text: "Couldn't copy the link." });
    if (done) noteInvited(me.id);
  }

  async function invite(address: string): Promise<boolean> {
    setNote(undefined);
    const result = await answerOf(nimbro.friends.invite(address), (text) => setNote({ text }));
    if (!result?.ok) return false;
    noteInvited(me.id);
    setNote({ ok: true, text: `Invite sent to ${address}.` });
    return true;
  }

  return (
    <div className={styles.card}>
      <h3>Not on Nimbro yet?</h3>
      <p>{FRIEND_LINK_PITCH.replace("'", "’")}</p>
      <div className={styles.link}>
        <Button
          small
          look="quiet"
          data-copied={copied}
          title={link ? friendLinkUrl(link.code) : undefined}
          onClick={copyLink}
        >
          {copied ? <CheckIcon /> : <LinkIcon size={16} />}
          {copied ? "Copied!" : "Copy your invite link"}
        </Button>
        <span role="status" className={styles.unseen}>
          {copied && "Link copied"}
        </span>
        {link && <span>{friendLinkText(link.code)}</span>}
      </div>
      {mailing ? (
        <SendForm
          autoFocus
          type="email"
          label="Their email"
          placeholder="Their email"
          words={{ send: "Send", sending: "Sending…" }}
          onSend={invite}
        />
      ) : (
        <LinkButton onClick={() => setMailing(true)}>Email an invite instead</LinkButton>
      )}
      {note && <Note {...note} />}
    </div>
  );
}
