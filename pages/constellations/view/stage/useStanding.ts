import { useEffect, useState } from "react";
import type { AppEvent } from "../../../../bridge/records/AppEvent";
import type { Stage, StageMe } from "../../../../bridge/records/constellations/Stage";
import { useAnswerTo } from "../../../foundation/answers/useAnswerTo";
import { nimbro } from "../../../foundation/bridge";
import { useHere } from "../../basics/here";
import { useOnStage } from "../../basics/stage/onStage";
import { stageApi } from "../../basics/stage/stageApi";
import { decline, useHasDeclined } from "./declined";

const SOMEBODY = "A moderator";

/** How the server has me on a stage, and who would like me to speak there. */
export function useStanding({ id, nebulaId, handCount, speakers }: Stage) {
  const { constellationId } = useHere();
  const [inviter, setInviter] = useState<string | null>(null);
  const hasDeclined = useHasDeclined(nebulaId, id);
  const role = useOnStage((on) => (on?.nebulaId === nebulaId ? on.role : null));

  // Else it would be there again for whoever has spoken, and listens again.
  if (role === "speaker" && inviter) setInviter(null);

  const isInvitation = (event: AppEvent) =>
    event.type === "stage:invited" && event.nebulaId === nebulaId;
  const { answer, change } = useAnswerTo(
    // After a change of these I may stand otherwise.
    { handCount, speakerCount: speakers.length, role },
    () => stageApi.get(constellationId, nebulaId),
    0,
    isInvitation,
  );
  useEffect(
    () =>
      nimbro.onEvent((event) => {
        if (event.type === "stage:invited" && event.nebulaId === nebulaId)
          setInviter(event.invited ? event.byName || SOMEBODY : null);
      }),
    [nebulaId],
  );

  const me = answer?.me;
  const isInvited = me?.role === "invited" && !hasDeclined;
  return {
    handUp: me?.handUp ?? false,
    isInvited,
    /** Null for whoever speaks already, too. */
    inviter: role === "speaker" ? null : (inviter ?? (isInvited ? SOMEBODY : null)),
    take: (me: StageMe) => change(() => ({ me })),
    /** The server hears nothing of it. */
    stayListening(): void {
      setInviter(null);
      decline(nebulaId, id);
    },
  };
}
