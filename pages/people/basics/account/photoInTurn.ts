import { createTurns } from "../../../foundation/answers/myChanges";

let inTurn = createTurns();

/** For whoever signs in next: an upload that still hangs is none of theirs. */
export function startPhotoTurns(): void {
  inTurn = createTurns();
}

/** One change to my photo after the other: side by side, the older could arrive last and win. */
export const photoInTurn = <Answer>(call: () => Promise<Answer>) => inTurn("photo", call);
