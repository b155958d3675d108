import type { Attachment } from "../../../bridge/records/Attachment";
import { answerOf, type Tell } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";

export interface SavableProps {
  conversationId: string;
  attachment: Attachment;
  onFailure: Tell;
}

/** Asks the person where. Gives the path, or null when they cancel or the save fails. */
export async function save({ conversationId, attachment, onFailure }: SavableProps) {
  const answer = await answerOf(nimbro.files.save(conversationId, attachment), onFailure);
  return answer?.ok ? (answer.data?.path ?? null) : null;
}
