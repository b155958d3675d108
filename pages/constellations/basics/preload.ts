// What is fetched ahead, so that a constellation opens with all that it shows.
import { prefetchAllowed, prefetchMessages } from "../../chat/basics/prefetch";
import { detailOf, loadAhead } from "./details";
import { openNebula } from "./nebulas";

/** For one that may open soon, such as when the pointer is on its way there. Nothing of it fails. */
export async function preloadConstellation(
  constellationId: string,
  nebulaId: string | null = null,
): Promise<void> {
  if (!prefetchAllowed()) return;
  await loadAhead(constellationId);
  const detail = detailOf(constellationId);
  const nebula = detail && openNebula(detail, nebulaId);
  if (nebula?.kind === "text") await prefetchMessages(nebula.conversationId);
}
