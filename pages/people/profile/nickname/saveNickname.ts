import { createTurns } from "../../../foundation/answers/myChanges";
import { answerOf, perSession } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";

const turns = perSession((ended) => ({ ended, inTurn: createTurns() }));

/** A second name can follow before the first is saved: side by side, the older could arrive last and win. */
export function saveNickname(userId: string, name: string | null, tell: (message: string) => void) {
  const { ended, inTurn } = turns();
  const call = inTurn(userId, async () =>
    ended.aborted ? null : nimbro.profile.setNickname(userId, name),
  );
  return answerOf(call, tell);
}
