import { markOf } from "../../basics/lists/news";
import { Mark } from "./Mark";

interface Props {
  mentionCount: number;
  unreadCount: number;
}

/** What is new in a constellation or a nebula, or nothing. */
export function NewsMark(news: Props) {
  const mark = markOf(news);
  return mark && <Mark look={mark === "@" ? "mention" : "unread"}>{mark}</Mark>;
}
