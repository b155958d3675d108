// Who plays something now, as it was when the overlay was opened.
import { create } from "zustand";
import type { Friend } from "../../../../bridge/records/Friend";
import { createLoads } from "../../../foundation/answers/lateAnswers";
import { answerOf } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";

export const useFriendsPlaying = create<readonly Friend[]>(() => []);

const isPlaying = ({ presence }: Friend) =>
  presence !== null && presence.activity !== null && presence.status !== "offline";

export const { load: loadFriends } = createLoads(
  () => answerOf(nimbro.friends.list()),
  (answer) => {
    if (answer.ok) useFriendsPlaying.setState(answer.data.friends.filter(isPlaying), true);
  },
);
