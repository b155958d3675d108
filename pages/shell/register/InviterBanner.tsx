/*
 * Asks the host who owns a friend link and shows a welcome, or a note that the link no longer
 * works. Nothing is drawn until the answer for the current code is in.
 */
import { useEffect, useState } from "react";
import type { FriendLinkOwner } from "../../../bridge/records/Registration";
import { whileWanted } from "../../foundation/answers/lateAnswers";
import { nimbro } from "../../foundation/bridge";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { firstName } from "../../people/basics/names";
import { Note } from "../signIn/messages";

/** Says whose friend link brought the person here, once the server has told. */
export function InviterBanner({ code }: { code: string }) {
  // Kept with the code it answers, so a change of code hides the old owner at once.
  const [answer, setAnswer] = useState<{ code: string; owner: FriendLinkOwner | null }>();

  useEffect(() => {
    // A failed call counts as null, the same as a link without an owner.
    const question = nimbro.auth.friendLinkInfo(code).catch(() => null);
    return whileWanted(question, (owner) => setAnswer({ code, owner }));
  }, [code]);

  if (answer?.code !== code) return null;
  const { owner } = answer;
  if (!owner) {
    return (
      <Note>
        That invite link doesn't work anymore. You can still sign up and add your friend by
        username.
      </Note>
    );
  }
  return (
    <Note>
      <strong>
        <EmojiText text={`${owner.displayName.trim()} invited you`} />
      </strong>{" "}
      <EmojiText text={`Sign up and you'll be friends with ${firstName(owner)} right away.`} />
    </Note>
  );
}
