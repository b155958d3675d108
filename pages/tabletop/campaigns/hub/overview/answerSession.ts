import type { CampaignHub, Rsvp } from "../../../../../bridge/records/tabletop/Hub";
import { nothing } from "../../../../../bridge/shape";
import { api } from "../../../basics/client";
import type { HubCopy } from "../hubCopy";

function withAnswer(hub: CampaignHub, sessionId: string, mine: Rsvp): CampaignHub {
  const answer = (rsvps: Rsvp[]) =>
    rsvps.some(({ userId }) => userId === mine.userId)
      ? rsvps.map((rsvp) => (rsvp.userId === mine.userId ? mine : rsvp))
      : [...rsvps, mine];
  const sessions = hub.sessions.map((session) =>
    session.id === sessionId ? { ...session, rsvps: answer(session.rsvps) } : session,
  );
  return { ...hub, sessions };
}

/** Whether I come. Of quick answers, the last one stays. */
export const answerSession = (hub: HubCopy, sessionId: string, mine: Rsvp): Promise<boolean> =>
  hub.change(
    `answer to ${sessionId}`,
    (now) => withAnswer(now, sessionId, mine),
    () => api.put(`/campfire/sessions/${sessionId}/rsvp`, nothing, { answer: mine.answer }),
  );
