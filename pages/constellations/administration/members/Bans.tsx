import { Avatar } from "../../../foundation/avatars/Avatar";
import { LinkButton } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { Item } from "../../../foundation/rows/Item";
import { CardList, Section } from "../../../foundation/rows/Section";
import { useOnce } from "../../../foundation/rows/useOnce";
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
  const { once, busy } = useOnce();
  const { id, displayName, avatarVersion } = user;

  const banned = by ? `By ${firstName(by)}` : "Banned";
  return (
    <Item
      badge={<Avatar {...{ id, avatarVersion }} name={displayName} size={32} />}
      name={<EmojiText text={displayName} />}
      actions={
        <LinkButton {...once(() => unban(constellationId, id))} aria-busy={busy}>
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
