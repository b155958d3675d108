// My scheduled messages in an open chat.
import type { ScheduledMessage } from "../../../bridge/records/ScheduledMessage";
import { scheduled } from "../basics/chatTools";
import { keepLoaded } from "../basics/keepLoaded";
import { MESSAGE_MAX } from "../basics/limits";
import { id, listOf, orNull, shape, text, textUpTo, time } from "../basics/shapes/readers";
import { latestFirst } from "../basics/titles";
import type { Chat } from "../conversation/chat";

const cleanScheduled = listOf(
  shape<ScheduledMessage>({ id, body: textUpTo(MESSAGE_MAX), sendAt: time, failed: orNull(text) }),
);

export const followScheduled = ({ store, conversationId }: Chat) =>
  keepLoaded({
    conversationId,
    changedBy: "scheduled:changed",
    load: scheduled.list,
    take: (data) => store.setState({ laterList: cleanScheduled(data.scheduled) }),
  });

/** A reload may have brought it already. */
export function addScheduled({ store }: Chat, unchecked: ScheduledMessage): void {
  const [added] = cleanScheduled([unchecked]);
  if (!added) return;
  const others = store.getState().laterList.filter((entry) => entry.id !== added.id);
  const laterList = [...others, added].sort((one, other) => latestFirst(other.sendAt, one.sendAt));
  store.setState({ laterList });
}
