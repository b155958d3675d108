// What is fetched ahead, so that a constellation opens with all that it shows.
import { prefetchAllowed, prefetchMessages } from "../../../chat/basics/prefetch";
import { detailOf, loadAhead } from "../details";
import { openNebula } from "../nebulas/nebulas";
import { lastPlace } from "./phase";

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

/** The start of the main screen comes first. */
const START_MS = 2500;
const NO_REST_MS = 4000;

/** Where I was last is where I am likely to go. Gives back its end. */
export function preloadLastPlace(): () => void {
  let rest = 0;
  const timer = setTimeout(() => {
    rest = requestIdleCallback(
      () => {
        const place = lastPlace();
        if (place) void preloadConstellation(place.constellationId, place.nebulaId);
      },
      { timeout: NO_REST_MS },
    );
  }, START_MS);
  return () => {
    clearTimeout(timer);
    cancelIdleCallback(rest);
  };
}
