/*
 * Fetches what somebody did lately and lists it, one row for each item. The outer component only
 * sets a key from person and audience; the inner one asks the host and keeps the answer, and
 * TabList decides between loading, failure, an empty text and the rows. Each row words its own
 * line from the shared minute clock.
 */
import { useEffect, useState } from "react";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type {
  ActivityItem,
  PreviewChoice,
  ProfileActivity,
} from "../../../../bridge/records/Profile";
import { ConstellationIcon } from "../../../constellations/basics/ConstellationIcon";
import { whileWanted } from "../../../foundation/answers/lateAnswers";
import { answerOf } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { GameArt } from "../../basics/GameArt";
import { activityLine, activityTitle } from "./activityText";
import { TabList } from "./TabList";
import { TabRow } from "./TabRow";

interface Props {
  userId: string;
  /** For one's own activity, as others would see it. */
  audience?: PreviewChoice;
}

/** What somebody did in the last 30 days that shows elsewhere too. */
export const ActivityList = (props: Props) => (
  <List key={`${props.userId} ${props.audience}`} {...props} />
);

/**
 * A new person or audience changes the key, so the answer starts at null again and the old list
 * never stands under the new choice.
 */
function List({ userId, audience }: Props) {
  const [answer, setAnswer] = useState<ApiResult<ProfileActivity> | null>(null);
  // What whileWanted returns serves as the effect's cleanup, so an answer that comes after leaving
  // isn't set.
  useEffect(
    () => whileWanted(answerOf(nimbro.profile.activity(userId, audience)), setAnswer),
    [userId, audience],
  );
  return (
    <TabList
      answer={answer}
      itemsOf={({ items }) => items}
      none="Nothing in the last 30 days."
      note="Only things that already show elsewhere: games (if My games is shared) and public constellations. Never chats, calls or private constellations."
    >
      {(item, index) => <Entry key={`${item.at} ${index}`} item={item} />}
    </TabList>
  );
}

function Entry({ item }: { item: ActivityItem }) {
  // Worded inside the selector, so the line follows the clock without another request.
  const line = useMinuteClock(({ now }) => activityLine(item, now));
  // Only "joined" carries a constellation; other kinds have a game and its cover.
  const mark =
    item.kind === "joined" ? (
      <ConstellationIcon {...item.constellation} size={40} />
    ) : (
      <GameArt name={item.game} cover={item.cover} size={36} flat />
    );
  return <TabRow mark={mark} title={activityTitle(item)} line={line} />;
}
