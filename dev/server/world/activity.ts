/*
 * Puts together the recent activity on a person's profile, as far as the one who looks may see it.
 * Games and constellations each give items with a time, which are then cut to the last 30 days and
 * sorted. Nothing is stored: the list is made anew at each call.
 */
import type { ActivityItem, ProfileActivity } from "../../../bridge/records/Profile";
import { DAY_MS, iso } from "./clock";
import { constellationsOf, markOf } from "./constellations/constellation";
import { type OwnGame, shownGames } from "./games";
import { isFor, type Look } from "./looks";
import type { Person } from "./people";
import type { World } from "./world";

const DAYS_SHOWN = 30;

/** A game that has only just begun has no time to tell of yet. */
function itemsOf({ name: game, cover, seconds, startedAt, lastPlayedAt }: OwnGame): ActivityItem[] {
  const started: ActivityItem = { kind: "started", at: startedAt, game, cover };
  return seconds > 0
    ? [started, { kind: "played", at: lastPlayedAt, game, cover, seconds }]
    : [started];
}

const joinedBy = (world: World, person: Person) =>
  constellationsOf(world, person).flatMap((constellation): ActivityItem[] => {
    const at = constellation.members.get(person)?.joinedAt;
    // Constellations that aren't public are left out, so that a profile doesn't give them away.
    return at && constellation.visibility === "public"
      ? [{ kind: "joined", at, constellation: markOf(constellation) }]
      : [];
  });

/** Only what shows elsewhere too, the newest first. */
export function profileActivityOf(world: World, look: Look): ProfileActivity {
  const shown = isFor(look, look.person.privacy.activity);
  if (!shown) return { shown, items: [] };
  // Times are compared as text, which works because ISO stamps of one format sort by time.
  const earliest = iso(Date.now() - DAYS_SHOWN * DAY_MS);
  const items = [...shownGames(look).flatMap(itemsOf), ...joinedBy(world, look.person)];
  return {
    shown,
    items: items
      .filter(({ at }) => at >= earliest)
      .sort((one, other) => (one.at < other.at ? 1 : -1)),
  };
}
