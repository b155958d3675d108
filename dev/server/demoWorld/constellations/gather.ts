/*
 * Founds or fills the constellations that the demo world starts with, each with its own age,
 * members and talk. The two small ones are built right here, while the bigger ones get the shared
 * telling and cast and do their own building. One crowd is made once and then cut up, so the same
 * people turn up in several places. The crowd has to come before whatever slices it, and the night
 * walks before the firefly count, which is handed their result.
 */
import { randomUUID } from "node:crypto";
import { DAY_MS } from "../../world/clock";
import type { NewPerson, Person } from "../../world/people";
import type { People } from "../people";
import type { Telling } from "../storyteller";
import { crowd } from "./crowd";
import { fireflyCount } from "./fireflyCount";
import { longTable } from "./longTable";
import { moonMarket } from "./moonMarket/moonMarket";
import { neighbours } from "./neighbours";
import { nightWalks } from "./nightWalks";

/** With the friends who are there, 1,250 people count and 400 play. */
const COUNTERS = 1245;
/**
 * With juniper, suki, theo, noor, milo and me, whom longTable seats as well, these make the 400.
 */
const PLAYERS = 394;

/** One constellation of my own, three that I am in, from a dozen people to a crowd, and two that I could join. */
export function gather(telling: Telling, people: People, addPerson: (person: NewPerson) => Person) {
  const { server } = telling;
  const { milo, suki, theo, priya, ines, hazel, marlow, tess, ravi } = people;
  const pondWatch = server.ago(26 * DAY_MS, () =>
    server.createConstellation(suki, {
      name: "Pond Watch",
      color: "green",
      description: "We sit by ponds and write down who comes. Mostly newts.",
      type: "friends",
      tags: ["newts", "nature", "quiet"],
      iconVersion: randomUUID(),
    }),
  );
  const crumbs = server.ago(80 * DAY_MS, () =>
    server.createConstellation(milo, {
      name: "Crumb Society",
      visibility: "approval",
      description: "For people who bake, and for people who stand near them.",
      type: "other",
      tags: ["baking", "quiet"],
    }),
  );
  server.ago(70 * DAY_MS, () => server.addMember(crumbs, [hazel, tess, ravi]));
  server.ago(11 * DAY_MS, () => server.addMember(pondWatch, priya, "Newt counter"));
  server.ago(3 * DAY_MS, () => server.addMember(pondWatch, [ines, theo, marlow]));

  const many = crowd(server, COUNTERS, addPerson);
  // Takes every third person from index 1 on. A crowd of 1,245 offers 415 of them, and the first
  // 394 end at index 1180. Above 415, slice would quietly return fewer than asked for.
  const players = many.filter((_, index) => index % 3 === 1).slice(0, PLAYERS);
  neighbours(telling, people, many);
  const walks = nightWalks(telling, people);
  // The market's traders, indices 600 to 633, overlap with the players: 601, 604 and so on to 631,
  // eleven people, are in both.
  return {
    pondWatch,
    crumbs,
    nightWalks: walks,
    moonMarket: moonMarket(telling, people, many.slice(600, 634)),
    longTable: longTable(telling, people, players),
    fireflyCount: fireflyCount(telling, people, many, walks),
  };
}

export type Constellations = ReturnType<typeof gather>;
