// A file lies on the server before the message that takes it is sent. One that no message takes is
// removed by its owner, who can do so only while they are signed in.
import { type ApiResult, REFUSED } from "../../../bridge/records/ApiResult";
import type { Attachment, VoiceInfo } from "../../../bridge/records/Attachment";
import { nimbro } from "../../foundation/bridge";

type Upload = [conversationId: string, data: ArrayBuffer, name: string, voice?: VoiceInfo];

const underWay = new Set<Promise<unknown>>();
const trays = new Set<() => void>();

/** A sign-out waits for such a call, as long as `callsSettled` lets it. */
export async function noted<Answer>(call: Promise<Answer>): Promise<Answer> {
  underWay.add(call);
  try {
    return await call;
  } finally {
    underWay.delete(call);
  }
}

export const removeUpload = (conversationId: string, { id }: Attachment) =>
  noted(nimbro.conversations.removeUpload(conversationId, id).catch(() => REFUSED));

async function uploadWanted(isWanted: () => boolean, file: Upload) {
  if (!isWanted()) return null;
  // Even a call that throws ends as a failure: nothing may be left uploading for ever.
  const answer = await nimbro.conversations.upload(...file).catch(() => REFUSED);
  if (!answer.ok || isWanted()) return answer;
  await removeUpload(file[0], answer.data);
  return null;
}

/** Null once nobody wants the file any more. It doesn't stay on the server then. */
export const upload = (
  isWanted: () => boolean,
  ...file: Upload
): Promise<ApiResult<Attachment> | null> => noted(uploadWanted(isWanted, file));

/** Names what throws away the files that wait in a message box. Gives back the end of that. */
export function addTray(empty: () => void): () => void {
  trays.add(empty);
  return () => void trays.delete(empty);
}

export function emptyTrays(): void {
  for (const empty of trays) empty();
}

/** An uploaded recording goes on as a message. */
async function allSettled(): Promise<void> {
  while (underWay.size > 0) await Promise.allSettled(underWay);
}

/** Until every file and message that is under way has arrived or gone, or `mostMs` have passed. */
export async function callsSettled(mostMs: number): Promise<void> {
  const enough = new Promise((resolve) => setTimeout(resolve, mostMs));
  await Promise.race([allSettled(), enough]);
}
