/*
 * Draws one linked streaming account with the day it was linked, whether it is live now and a
 * button to unlink it. The button only calls the parent, which asks before anything is removed.
 */
import type { StreamAccount } from "../../../../bridge/records/LinkedAccount";
import { monthAndDay } from "../../../chat/basics/times";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { Item } from "../../../foundation/rows/Item";
import { useTimeZone } from "../../../foundation/time/minuteClock";
import { SITE_LOOK } from "../../../people/basics/friendsLive";
import { SiteBadge } from "./SiteBadge";

interface Props {
  account: StreamAccount;
  onUnlink: () => void;
}

export function StreamItem({ account, onUnlink }: Props) {
  // Nothing is read from it here, but the day shown for linkedAt depends on the time zone. As a
  // hook it has to run on every render.
  useTimeZone();
  // When live is null the text is "not live" and no title follows. A stream without a title just
  // reads "live now".
  const { provider, displayName, linkedAt, live } = account;
  const { name } = SITE_LOOK[provider];
  return (
    <Item
      badge={<SiteBadge site={provider} />}
      name={<EmojiText text={`${name} · ${displayName}`} />}
      actions={
        <Button small look="wary" aria-label={`Unlink ${name}`} onClick={onUnlink}>
          Unlink
        </Button>
      }
    >
      <p>
        Linked {monthAndDay(linkedAt)} · {live ? <strong>live now</strong> : "not live"}
        {live?.title && <EmojiText text={` · ${live.title}`} />}
      </p>
    </Item>
  );
}
