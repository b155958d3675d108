// What comes from a linked Steam account.
import type { SteamSettings } from "../../../bridge/records/LinkedAccount";
import { gameKey } from "../../../pages/people/basics/gameNames";
import { playGame } from "./games";
import { linkAccount, steamOf } from "./linkedAccounts";
import { isFor, type Look } from "./looks";
import type { Person } from "./people";
import { changePresence, nextGame, showOwnPresence } from "./presence";
import { push } from "./sessions";
import type { World } from "./world";

/** The games in everybody's Steam account, with the hours played. */
const LIBRARY = {
  "Tidepool Tycoon": 118,
  "Orbital Post": 86,
  "Hollow Lanterns": 48.5,
  "Knights of the Kettle": 6,
};

/** The game that the person's Steam account tells of. The account is linked from then on. */
export function playOnSteam(world: World, person: Person, name: string | null): void {
  linkAccount(world, person, "steam");
  changePresence(world, person, () => {
    person.steamGame = nextGame(world, person, person.steamGame, name, true);
  });
  showOwnPresence(world, person);
}

/** The time that Nimbro counted itself stays as it is. */
function takeGames(world: World, me: Person): void {
  for (const [name, hours] of Object.entries(LIBRARY)) {
    if (!me.games.has(gameKey(name))) playGame(world, me, name, hours, { steam: true });
  }
}

function dropGames(world: World, me: Person): void {
  for (const [key, { steam }] of me.games) if (steam) me.games.delete(key);
  push(world, me, "games:changed");
}

export function syncSteam(world: World, me: Person) {
  const account = steamOf(me);
  account.gameCount = Object.keys(LIBRARY).length;
  account.syncedAt = world.clock.stamp();
  if (account.settings.myGames) takeGames(world, me);
  push(world, me, "connections:changed");
  return { count: account.gameCount, publicGames: true };
}

export function changeSteam(world: World, me: Person, changes: Partial<SteamSettings>): void {
  const { settings, syncedAt } = steamOf(me);
  changePresence(world, me, () => Object.assign(settings, changes));
  showOwnPresence(world, me);
  if (changes.myGames === false) dropGames(world, me);
  if (changes.myGames && syncedAt) takeGames(world, me);
  push(world, me, "connections:changed");
}

export function unlinkSteam(world: World, me: Person): void {
  playOnSteam(world, me, null);
  dropGames(world, me);
  delete me.accounts.steam;
  push(world, me, "connections:changed");
}

/** The link goes to those who may see the games. */
export function steamUrlFor(look: Look): string | null {
  const { accounts, gamesVisibility } = look.person;
  return accounts.steam?.settings.showLink && isFor(look, gamesVisibility)
    ? `https://steamcommunity.com/profiles/${accounts.steam.steamId}`
    : null;
}
