import { Badge } from "../../../foundation/controls/Badge";
import { countText } from "../../../foundation/text/countText";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { useConversations } from "../../basics/conversations";
import { isMuted } from "../../basics/mute";

/** The unread messages of these chats together. They are counted only while this is drawn. */
export function UnreadNews({ ids, withMuted }: { ids: readonly string[]; withMuted?: boolean }) {
  const { now } = useMinuteClock();
  const count = useConversations(({ byId }) =>
    ids.reduce((sum, id) => {
      const chat = byId.get(id);
      return chat && (withMuted || !isMuted(chat, now)) ? sum + chat.unreadCount : sum;
    }, 0),
  );
  const loaded = useConversations(({ chatsLoaded }) => chatsLoaded);
  return (
    <Badge quiet count={loaded ? count : undefined}>
      {countText(count)} new
    </Badge>
  );
}
