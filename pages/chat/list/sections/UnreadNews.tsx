import { Badge } from "../../../foundation/controls/Badge";
import { countText } from "../../../foundation/text/countText";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { useConversations } from "../../basics/conversations";
import { isMuted } from "../../basics/mute";

export const NewsBadge = ({ count }: { count: number | undefined }) => (
  <Badge quiet count={count}>
    {countText(count ?? 0)} new
  </Badge>
);

interface Props {
  ids: readonly string[];
  withMuted?: boolean;
  /** Unread beside them. */
  more?: number;
}

/** The unread messages of these chats together. They are counted only while this is drawn. */
export function UnreadNews({ ids, withMuted, more = 0 }: Props) {
  const { now } = useMinuteClock();
  const count = useConversations(({ byId }) =>
    ids.reduce((sum, id) => {
      const chat = byId.get(id);
      return chat && (withMuted || !isMuted(chat, now)) ? sum + chat.unreadCount : sum;
    }, more),
  );
  const loaded = useConversations(({ chatsLoaded }) => chatsLoaded);
  return <NewsBadge count={loaded ? count : undefined} />;
}
