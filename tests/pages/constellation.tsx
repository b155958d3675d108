// An open constellation for the pieces that belong inside one.
import { render } from "@testing-library/react";
import type { ReactNode } from "react";
import type { ConstellationDetail } from "../../bridge/records/constellations/ConstellationDetail";
import { PAGES } from "../../pages/constellations/administration/pageList";
import { detailOf, loadConstellation } from "../../pages/constellations/basics/details";
import { HereContext } from "../../pages/constellations/basics/here";
import { openSettings, type SettingsPage } from "../../pages/constellations/basics/settings";
import type { SpaceActions } from "../../pages/constellations/basics/spaceActions";
import {
  INTEGRATION_PAGES,
  loadSettings,
  Settings,
} from "../../pages/constellations/space/Settings";
import { loadAhead } from "../../pages/foundation/useLoaded";
import { aConstellation } from "../constellationRecords";
import { aUser } from "../records";
import { host, settle } from "./host";
import { ok } from "./mainScreen";

const nothing = () => {};

export const spaceActions = (changes: Partial<SpaceActions> = {}): SpaceActions => ({
  onViewProfile: nothing,
  onReport: nothing,
  onAppSettings: nothing,
  onMessage: nothing,
  onCall: nothing,
  onViewing: nothing,
  ...changes,
});

/** What the server then tells of it. */
export const tellConstellation = (constellation: ConstellationDetail) =>
  settle(() => {
    host.answers("constellations.request", ok({ constellation }));
    return loadConstellation(constellation.id);
  });

const NAMED = new Map(Object.entries(INTEGRATION_PAGES));

/** Opens its settings at a page, as `openIn` does. `data` is what the page then loads by itself. */
export async function openSettingsAt(
  page: SettingsPage,
  constellation = aConstellation({ me: { ...aConstellation().me, owner: true } }),
  data?: unknown,
) {
  const load = PAGES.find(({ id }) => id === page)?.load ?? NAMED.get(page);
  for (const each of [loadSettings, load]) if (each) await loadAhead(each);
  await openIn(<Settings />, constellation);
  if (data) host.answers("constellations.request", ok(data));
  await settle(() => openSettings(constellation.id, page));
}

/** Draws a piece inside the constellation, once that is known. Somebody has signed in before. */
export async function openIn(
  children: ReactNode,
  constellation = aConstellation(),
  actions: Partial<SpaceActions> = {},
) {
  await tellConstellation(constellation);
  const opened = detailOf(constellation.id);
  if (!opened) throw new Error("It has not been loaded.");
  const here = {
    me: aUser(),
    constellationId: constellation.id,
    opened,
    actions: spaceActions(actions),
  };
  return render(<HereContext value={here}>{children}</HereContext>);
}
