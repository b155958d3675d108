// What the people do when they are not writing: games and streams, and the boards that tell of them.
import type { BoardSourceTile } from "../../../bridge/records/Board";
import { gameKey } from "../../../pages/people/basics/gameNames";
import { drawSticker } from "../media/gifs";
import type { Server } from "../server";
import { DAY_MS, HOUR_MS, MINUTE_MS } from "../world/clock";
import type { OwnGame } from "../world/games";
import type { Person } from "../world/people";
import type { Constellations } from "./constellations/gather";
import { signInElsewhere } from "./elsewhere";
import type { People } from "./people";
import type { Telling } from "./storyteller";

/**
 * Titles are taken by their place, so one put in between would shift all the names after it.
 */
const [MOSS, TIDE, DRAGONS, POST, KETTLE, BUS] = [
  "Moss & Lanterns",
  "Tidepool Tycoon",
  "Paper Dragons",
  "Orbital Post",
  "Knights of the Kettle",
  "The Last Night Bus",
] as const;

/**
 * The hours are the total with the last hour included, so they have to be above 1. Both day counts
 * run back from now, and what stands in more goes with the first sitting.
 */
type Played = [
  who: Person,
  game: string,
  hours: number,
  begunDaysAgo: number,
  playedDaysAgo: number,
  more?: Partial<OwnGame>,
];

/**
 * gameKey works out each key from the title beside it, so the two can't drift apart.
 */
const favorites = (...names: string[]): BoardSourceTile => ({
  kind: "games",
  games: names.map((name) => ({ key: gameKey(name), name })),
});

function playGames(server: Server, me: Person, people: People): void {
  const { milo, suki, juniper, theo, priya, kofi, noor, ines } = people;
  const played: Played[] = [
    [me, MOSS, 63, 200, 1, { favorite: true }],
    [me, DRAGONS, 21.5, 90, 4, { favorite: true }],
    [me, TIDE, 118, 400, 9, { steam: true }],
    [me, BUS, 3.2, 6, 2],
    [me, "Cabbage Simulator", 14, 60, 33, { hidden: true }],
    [theo, MOSS, 212, 300, 1, { favorite: true }],
    [theo, POST, 86, 150, 3, { steam: true }],
    [theo, BUS, 1.5, 5, 5],
    [milo, KETTLE, 47, 120, 2, { favorite: true }],
    [milo, DRAGONS, 12, 20, 6],
    [suki, TIDE, 154, 340, 1, { favorite: true }],
    [suki, MOSS, 38, 110, 3, { favorite: true }],
    [suki, BUS, 2.4, 8, 8],
    [juniper, DRAGONS, 340, 500, 0, { favorite: true }],
    [priya, POST, 9, 12, 2],
    [kofi, TIDE, 31, 75, 12],
    [noor, KETTLE, 6, 15, 3],
    [ines, BUS, 11, 25, 4],
  ];
  // Cabbage Simulator gets no cover here; it is also the one game marked as hidden.
  server.addCovers(MOSS, TIDE, DRAGONS, POST, KETTLE, BUS);
  // Two sittings make up the total: my 63 hours of the first game are 62 of them 200 days ago and
  // 1 more a day and two hours ago. The two hours keep a game last played 0 days ago, as Juniper's
  // is, from falling at this very moment.
  for (const [who, game, hours, begun, last, more] of played) {
    server.ago(begun * DAY_MS, () => server.playGame(who, game, hours - 1, more));
    server.ago(last * DAY_MS + 2 * HOUR_MS, () => server.playGame(who, game, 1));
  }
  server.linkAccount(theo, "steam");
  // The start lies 42 minutes back, so he is in the middle of a game; his board has a playing
  // tile.
  server.ago(42 * MINUTE_MS, () => server.goOnline(theo, { playing: MOSS }));
}

/**
 * Shared with the welcome of newcomers, where Ines is made their friend first and then goes live.
 */
export const playCello = (server: Server, ines: Person) =>
  server.goLiveOn(ines, { title: "Cello practice, requests welcome 🎻" });

/** Games for everybody, and boards that show them beside the constellations. */
export function takeUpPastimes(
  { server, me }: Pick<Telling, "server" | "me">,
  people: People,
  { pondWatch, crumbs, longTable, nightWalks }: Constellations,
): void {
  const { milo, suki, juniper, theo, ines } = people;
  playGames(server, me, people);
  // One person, then any number of tiles in the order of their board. Constellation tiles hold
  // ids, so the constellations have to be founded before this runs.
  const boards: [who: Person, ...board: BoardSourceTile[]][] = [
    [
      me,
      favorites(MOSS, DRAGONS),
      { kind: "note", text: "If the kettle is on, you're invited." },
      { kind: "constellation", constellationId: nightWalks.id },
      { kind: "into", tags: ["night walks", "board games", "soup", "old maps"] },
    ],
    [
      suki,
      favorites(TIDE, MOSS),
      { kind: "note", text: "The pond is best twenty minutes after sunset." },
      { kind: "constellation", constellationId: pondWatch.id },
      { kind: "into", tags: ["field notes", "film cameras", "tea", "bats", "long exposures"] },
      { kind: "playing" },
    ],
    [
      milo,
      favorites(KETTLE),
      { kind: "constellation", constellationId: crumbs.id },
      { kind: "into", tags: ["sourdough", "cycling", "bad puns"] },
      { kind: "playing" },
    ],
    [
      theo,
      favorites(MOSS, POST),
      { kind: "playing" },
      { kind: "note", text: "Ask me about my lantern collection." },
    ],
    [juniper, favorites(DRAGONS), { kind: "constellation", constellationId: longTable.id }],
  ];
  // The rest pattern gathers all the tiles after the person, and each board is handed over whole
  // in one update.
  for (const [who, ...board] of boards) server.updateProfile(who, { board });
  playCello(server, ines);
  // Night Walks is also the constellation that the connected app and the game servers are tied to.
  signInElsewhere(server, me, nightWalks);
  server.makeSticker(me, drawSticker("otter", "Clapping"));
  server.makeSticker(me, drawSticker("cat", "Laughing"));
}
