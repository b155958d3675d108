import { inSession } from "../../../../foundation/answers/session";
import { showToast } from "../../../../foundation/toast";
import { nebulaLabel } from "../../../basics/nebulas/gates";
import { changeBridge, discordApi } from "../bridge";
import { NEW, type Row } from "./plan";

export const nameOnDiscord = (channel: Pick<Row, "kind" | "name">): string =>
  `Discord ${nebulaLabel(channel)}`;

/**
 * Makes the pairs one after the other, also once the wizard has gone. Answers those that are made, or null
 * when the session has ended on the way.
 */
export async function bridgeAll(constellationId: string, rows: readonly Row[]) {
  const made: Row[] = [];
  for (const row of rows) {
    const pairWith = row.pick === NEW ? { newNebula: true as const } : { nebulaId: row.pick };
    const isMade = await inSession(
      changeBridge(
        constellationId,
        () => discordApi.pair(constellationId, row.id, pairWith),
        (message) => showToast(`${nameOnDiscord(row)}: ${message}`),
      ),
    );
    if (isMade === null) return null;
    if (isMade) made.push(row);
  }
  return made;
}
