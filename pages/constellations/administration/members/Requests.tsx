/*
 * Lists those who have asked to join and lets the viewer answer each of them. The list is a page
 * copy of its own, apart from the constellation, and a change in the constellation's
 * `pendingRequests` has it loaded again. An answer goes out through `run`; if it worked, the
 * person is taken out of the copy and the copy is loaded once more.
 */
import { Avatar } from "../../../foundation/avatars/Avatar";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { Item } from "../../../foundation/rows/Item";
import { CardList, Section } from "../../../foundation/rows/Section";
import { useOnce } from "../../../foundation/rows/useOnce";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { useConstellation, useHere } from "../../basics/here";
import { useChanges, useIsBusy } from "../basics/changes";
import { useQuietCopy } from "../basics/pageCopy";
import { decide, type JoinRequest, requests } from "./door";

/** Those who have asked to join, where somebody has. */
export function Requests() {
  const { constellationId } = useHere();
  const pending = useConstellation((detail) => detail.pendingRequests);
  const list = useQuietCopy(requests)?.requests ?? [];
  // The first call is passed over, so this loads only when the number differs from the one the
  // page began with or last saw.
  useAfterChange(pending, (isFirst) => {
    if (!isFirst) void requests.of(constellationId).load();
  });
  if (list.length === 0) return null;
  return (
    <Section title={`Asking to join · ${list.length}`}>
      <CardList>
        {list.map((request) => (
          <li key={request.user.id}>
            <Request {...request} />
          </li>
        ))}
      </CardList>
    </Section>
  );
}

function Request({ user, note }: JoinRequest) {
  const { constellationId } = useHere();
  const { run } = useChanges();
  const isAnyBusy = useIsBusy();
  const { once, busy } = useOnce();
  const { id, displayName, username, avatarVersion } = user;

  async function answer(isWelcome: boolean): Promise<void> {
    // If the answer didn't get through, the copy stays untouched and the person can be answered
    // again.
    if (!(await run(() => decide(constellationId, id, isWelcome)))) return;
    const copy = requests.of(constellationId);
    // Takes the row away without waiting for the load below. A copy that holds nothing yet is left
    // as it is.
    copy.hear((old) => old && { requests: old.requests.filter((each) => each.user.id !== id) });
    void copy.load();
  }

  // `disabled` stands after the spread so that it wins over anything `once` may bring. It also
  // covers changes begun elsewhere on the page.
  const answering = (isWelcome: boolean) => ({
    small: true,
    ...once(() => answer(isWelcome)),
    disabled: isAnyBusy || busy,
  });

  return (
    <Item
      badge={<Avatar {...{ id, avatarVersion }} name={displayName} size={32} />}
      name={<EmojiText text={displayName} />}
      actions={
        <>
          <Button look="quiet" {...answering(false)}>
            Not now
          </Button>
          <Button {...answering(true)}>Let in</Button>
        </>
      }
    >
      <p>
        <EmojiText text={note ? `“${note}”` : `@${username}`} />
      </p>
    </Item>
  );
}
