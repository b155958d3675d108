import { useBusy } from "../../../foundation/answers/useBusy";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { LinkButton } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { Item } from "../../../foundation/rows/Item";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { CardList, Section } from "../../../foundation/rows/Section";
import { showToast } from "../../../foundation/toast";
import { firstName } from "../../../people/basics/names";
import { useHere } from "../../basics/here";
import { useQuietCopy } from "../basics/pageCopy";
import { type Ban, bans, unban } from "./door";

/** Those who may not come back, where there are any. */
export function Bans() {
  const list = useQuietCopy(bans)?.bans ?? [];
  if (list.length === 0) return null;
  return (
    <Section title={`Banned · ${list.length}`}>
      <CardList>
        {list.map((ban) => (
          <li key={ban.user.id}>
            <Banned {...ban} />
          </li>
        ))}
      </CardList>
    </Section>
  );
}

function Banned({ user, reason, by }: Ban) {
  const { constellationId } = useHere();
  const [busy, once] = useBusy();
  const { id, displayName, avatarVersion } = user;

  async function lift(): Promise<void> {
    const copy = bans.of(constellationId);
    const answer = await copy.write(unban(constellationId, id), showToast);
    if (!answer?.ok) return;
    copy.hear((old) => old && { bans: old.bans.filter((each) => each.user.id !== id) });
    void copy.load();
  }

  const banned = by ? `By ${firstName(by)}` : "Banned";
  return (
    <Item
      badge={<Avatar {...{ id, avatarVersion }} name={displayName} size={32} />}
      name={<EmojiText text={displayName} />}
      actions={
        <LinkButton
          disabled={busy}
          aria-busy={busy}
          onClick={({ currentTarget }) => {
            passFocusUp(currentTarget);
            void once(lift);
          }}
        >
          Unban
        </LinkButton>
      }
    >
      <p>
        <EmojiText text={reason ? `${banned} · ${reason}` : banned} />
      </p>
    </Item>
  );
}
