// Who watches my broadcast.
import type { User } from "../../../../bridge/records/User";
import { myViewers, useMyBroadcast } from "../../../calls/basics/myBroadcast";
import { whileWanted } from "../../../foundation/answers/lateAnswers";
import { answerOf } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";
import { showToast } from "../../../foundation/toast";
import { useSocial } from "../../../people/basics/social";

function greet(viewers: readonly User[]): void {
  const [first, ...others] = viewers;
  if (!first) return;
  const who = others.length > 0 ? `${viewers.length} friends` : first.displayName;
  showToast(`${who} started watching your broadcast`);
}

/** Tells of friends who drop in. The count alone doesn't say who has come and who has gone. */
export function startViewerNews(): () => void {
  let count: number | null = null;
  let seen = new Set<string>();
  let dropAnswer = () => {};

  function look(): void {
    const isLive = useMyBroadcast.getState().status === "live";
    const now = isLive ? myViewers(useSocial.getState()) : null;
    if (now === count) return;
    count = now;
    dropAnswer();
    if (now === null) {
      seen = new Set();
      return;
    }
    dropAnswer = whileWanted(answerOf(nimbro.broadcasts.mine()), (answer) => {
      if (!answer?.ok) return;
      const { viewers } = answer.data;
      greet(viewers.filter(({ id }) => !seen.has(id)));
      seen = new Set(viewers.map(({ id }) => id));
    });
  }

  const ends = [useMyBroadcast.subscribe(look), useSocial.subscribe(look)];
  return () => {
    dropAnswer();
    for (const end of ends) end();
  };
}
