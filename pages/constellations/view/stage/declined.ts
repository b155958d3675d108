// The server goes on telling of an invitation to speak that I have declined. Only a new one asks me again.
import { perSession, sessionStore } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";

/** By its nebula, the stage on which I would rather listen. */
const useDeclined = sessionStore((): ReadonlyMap<string, string | null> => new Map());

const note = (nebulaId: string, stageId: string | null) =>
  useDeclined.setState(new Map(useDeclined.getState()).set(nebulaId, stageId), true);

const hearInvitations = perSession((ended) => {
  const stop = nimbro.onEvent((event) => {
    if (event.type === "stage:invited" && event.invited) note(event.nebulaId, null);
  });
  ended.addEventListener("abort", stop);
});

export function decline(nebulaId: string, stageId: string): void {
  hearInvitations();
  note(nebulaId, stageId);
}

export const useHasDeclined = (nebulaId: string, stageId: string) =>
  useDeclined((declined) => declined.get(nebulaId) === stageId);
