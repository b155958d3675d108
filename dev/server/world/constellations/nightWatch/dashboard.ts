// What waits for those who keep order, and how things stand.
import type { ConstellationDetail } from "../../../../../bridge/records/constellations/ConstellationDetail";
import type {
  HeldItem,
  ModQueueItem,
  NightWatchDashboard,
  ReportItem,
} from "../../../../../bridge/records/constellations/NightWatch";
import { DAY_MS, dayOf } from "../../clock";
import { type Person, personById, userOf } from "../../people";
import type { World } from "../../world";
import type { Constellation, KeptNebula } from "../constellation";
import { can, isTimedOut, mayEnter } from "../rights";
import { appealItemsFor } from "./appeals";
import { type HeldMessage, heldIn, suspectsIn } from "./held";
import { checkOnWatch, entryFor, isOnWatch, notesOf } from "./log";
import { pausedUntil } from "./pause";
import { raidAtIn } from "./raid";
import { type KeptReport, reportsIn } from "./reports";
import { safetyOf } from "./safety";

/**
 * Only the first two reporters are sent along, while `reportCount` gives them all: with five
 * reporters, two are named and the count says 5.
 */
const SHOWN_REPORTERS = 2;
const SHOWN_NOTES = 12;
const WEEK_DAYS = 7;

/**
 * Reports and held messages keep their own reference to a nebula, also after removeNebula has
 * taken it off the list. The first test leaves those out, the second those that this moderator may
 * not enter.
 */
const isOpenTo = (constellation: Constellation, nebula: KeptNebula, me: Person) =>
  constellation.nebulas.includes(nebula) && mayEnter(constellation, nebula, me);

/**
 * `messageLive` turns false once the message is deleted, but the report stays in the queue with
 * its own excerpt.
 */
const reportItem = (world: World, me: Person, report: KeptReport): ReportItem => ({
  kind: "report",
  id: report.id,
  createdAt: report.createdAt,
  target: userOf(personById(world, report.message.senderId), me),
  nebula: { name: report.nebula.name },
  excerpt: report.excerpt,
  reason: report.reason,
  reporters: [...report.reporters].slice(0, SHOWN_REPORTERS).map((each) => userOf(each, me)),
  reportCount: report.reporters.size,
  assignedTo: report.assignedTo && userOf(report.assignedTo, me),
  messageLive: !report.message.deleted,
});

/**
 * The id is that of the message, because letThrough and keepHidden look a held message up by it.
 */
const heldItem = (world: World, me: Person, held: HeldMessage): HeldItem => ({
  kind: "held",
  id: held.message.id,
  createdAt: held.message.createdAt,
  target: userOf(personById(world, held.message.senderId), me),
  nebula: { name: held.nebula.name },
  excerpt: held.message.body,
  reason: held.reason,
  detail: held.detail,
});

/** What has waited longest comes first. */
const queueFor = (world: World, me: Person, constellation: Constellation): ModQueueItem[] =>
  [
    ...reportsIn(world, constellation)
      .filter(({ nebula }) => isOpenTo(constellation, nebula, me))
      .map((report) => reportItem(world, me, report)),
    ...heldIn(world, constellation)
      .filter(({ nebula, message }) => !message.deleted && isOpenTo(constellation, nebula, me))
      .map((held) => heldItem(world, me, held)),
    ...appealItemsFor(world, me, constellation),
  ].sort((one, other) => (one.createdAt < other.createdAt ? -1 : 1));

/**
 * Only people who are still members can be counted, so somebody who joined today and left again is
 * missing from both numbers.
 */
function joinsIn({ members }: Constellation) {
  const today = dayOf(Date.now());
  const days = [...members.values()].map(({ joinedAt }) => dayOf(joinedAt));
  // The usual number covers the seven days before today, and today itself is left out because it
  // isn't over. Ten joins in those days make 10 / 7 = 1.43, shown as 1; three make 0.43, shown as
  // 0.
  const weekAgo = dayOf(Date.now() - WEEK_DAYS * DAY_MS);
  return {
    joinsToday: days.filter((day) => day === today).length,
    joinsUsual: Math.round(days.filter((day) => day >= weekAgo && day < today).length / WEEK_DAYS),
  };
}

export function dashboardFor(
  world: World,
  me: Person,
  constellation: Constellation,
): NightWatchDashboard {
  // Refuses whoever isn't on watch before anything is gathered. watchFor answers them with
  // undefined instead.
  checkOnWatch(constellation, me);
  // Built once and used for both the list and its counts, so the counts cover exactly what this
  // moderator can open and never hint at a nebula hidden from them.
  const queue = queueFor(world, me, constellation);
  const countOf = (wanted: ModQueueItem["kind"]) =>
    queue.filter(({ kind }) => kind === wanted).length;
  const notes = notesOf(world, constellation);
  // Seven times 24 hours back from this moment, unlike the joins, which go by whole days.
  const weekAgo = Date.now() - WEEK_DAYS * DAY_MS;
  // Notes without an actor, such as those automod writes by itself, fall away here. People stay in
  // the list once for each note, so its length is the number of actions and the size of its Set
  // the number of moderators: five notes by two people give 5 and 2.
  const actors = notes.flatMap(({ actor, createdAt }) =>
    actor && Date.parse(createdAt) > weekAgo ? actor : [],
  );
  const { verification, raidOn } = safetyOf(world, constellation);
  // `latest` takes the end of the log and turns it round. `slice` copies first, so the log itself
  // keeps its order. The three rights under `can` are worked out for this moderator, so two people
  // on watch may get different ones.
  return {
    counts: {
      reports: countOf("report"),
      held: countOf("held"),
      appeals: countOf("appeal"),
      timedOut: [...constellation.members.keys()].filter((each) => isTimedOut(constellation, each))
        .length,
      actionsWeek: actors.length,
      moderatorsWeek: new Set(actors).size,
    },
    can: {
      ban: can(constellation, me, "ban"),
      delete: can(constellation, me, "deleteMessages"),
      timeout: can(constellation, me, "timeoutKick"),
    },
    queue,
    latest: notes
      .slice(-SHOWN_NOTES)
      .reverse()
      .map((kept) => entryFor(constellation, me, kept)),
    raid: {
      pausedUntil: pausedUntil(world, constellation),
      raidAt: raidAtIn(world, constellation),
      heldJoiners: suspectsIn(world, constellation).length,
    },
    safety: { verification, raidOn },
    ...joinsIn(constellation),
  };
}

/** The same in short, for everything that leads there. */
export const watchFor = (
  world: World,
  constellation: Constellation,
  me: Person,
): ConstellationDetail["watch"] =>
  isOnWatch(constellation, me)
    ? {
        open: queueFor(world, me, constellation).length,
        pausedUntil: pausedUntil(world, constellation),
      }
    : undefined;
