import { useInboxCounts } from "../../basics/lists/inbox";
import { useCards } from "../../basics/lists/lists";
import { hintOf } from "./hint";
import { Mark } from "./Mark";

/** All that the dock tells while it is down. */
export function EdgeHint() {
  const waiting = useInboxCounts(({ all }) => all);
  const hint = useCards((cards) => hintOf(cards, waiting));
  const isMention = hint === "@" || waiting > 0;
  return hint && <Mark look={isMention ? "mention" : "unread"}>{hint}</Mark>;
}
