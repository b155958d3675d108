import { nothing } from "../../../../bridge/shape";
import { useDraft } from "../../../foundation/answers/drafts";
import { answerOf } from "../../../foundation/answers/session";
import { useCfStore } from "../../basics/cf";
import { api } from "../../basics/client";
import { BAD_TIME, startOf } from "../times";

const USUAL_TIME = "19:00";
const NOTHING_PLANNED = { title: "", day: "", time: USUAL_TIME, isDayBad: false, isTimeBad: false };

/** The first evening. Without a day, nothing is planned. */
export function useEvening() {
  const cf = useCfStore();
  const about = `first evening ${cf.getState().ctl.campaignId}`;
  const draft = useDraft(NOTHING_PLANNED, about);
  const { title, day, time, isDayBad, isTimeBad } = draft.fields;

  async function save(): Promise<boolean> {
    const { ctl, say } = cf.getState();
    const isBad = isDayBad || isTimeBad;
    if (!day && !isBad) return true;
    const startsAt = isBad ? null : startOf(`${day}T${time || USUAL_TIME}`);
    if (!startsAt) {
      say(BAD_TIME);
      return false;
    }
    const session = { title: title.trim(), startsAt };
    const path = `/campfire/campaigns/${ctl.campaignId}/sessions`;
    const answer = await answerOf(api.post(path, nothing, session), say);
    return answer?.ok === true;
  }

  return {
    ...draft,
    save,
    isWritten: draft.isWritten && (title.trim() !== "" || day !== "" || isDayBad),
  };
}

export type EveningDraft = ReturnType<typeof useEvening>;
