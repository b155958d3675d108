import type { ApiFailure } from "../../../bridge/records/ApiResult";
import type { Attachment } from "../../../bridge/records/Attachment";
import { answerOf } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";

export interface SavableProps {
  conversationId: string;
  attachment: Attachment;
  onFailure: (failure: ApiFailure) => void;
}

/** Asks the person where. Gives the path, or null when they cancel or the save fails. */
export async function save({ conversationId, attachment, onFailure }: SavableProps) {
  const answer = await answerOf(nimbro.files.save(conversationId, attachment));
  if (answer?.ok) return answer.data?.path ?? null;
  if (answer) onFailure(answer);
  return null;
}
