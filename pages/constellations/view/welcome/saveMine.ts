import type { api } from "../../basics/client";
import { sendChange } from "../../basics/detailChanges";

/** What I have said of myself there shows once the server has taken it. Gives whether it has. */
export async function saveMine(
  constellationId: string,
  send: () => ReturnType<typeof api.myRoles>,
): Promise<boolean> {
  const answer = await sendChange(constellationId, send);
  return answer?.ok ?? false;
}
