/*
 * Describes a forum room with its tags, and fills it with questions and answers that seem to have
 * come in over the past days. The room is laid out first, by whoever builds the constellation;
 * askCounters then needs the forum that came of it. It starts each signal at its own time in the
 * past, adds the answers at later times, and last makes the changes of the staff. The tags are
 * shared by both halves, so the ids on the signals match those of the forum.
 */
import type { ForumTag } from "../../../../bridge/records/constellations/Forum";
import type { Thread } from "../../../../bridge/records/constellations/Thread";
import { HOUR_MS, MINUTE_MS } from "../../world/clock";
import type { Constellation, KeptNebula } from "../../world/constellations/constellation";
import type { Person } from "../../world/people";
import type { Telling } from "../storyteller";
import { idFor, type Room } from "./layOut";

/**
 * The id is made from the name, so renaming a tag also changes its id.
 */
const tag = (name: string, color: string, staffOnly = false): ForumTag => ({
  id: idFor("ask-a-counter", name),
  name,
  color,
  staffOnly,
});
const question = tag("Question", "blue");
const guide = tag("Guide", "violet");
const gear = tag("Gear", "amber");
const solved = tag("Solved", "green", true);

/**
 * Has no lines of its own, since askCounters fills it. As requireTag is set, each entry in ASKED
 * carries at least one tag.
 */
export const ASK_A_COUNTER: Room = [
  "ask-a-counter",
  [],
  {
    kind: "forum",
    topic: "No question is too small",
    forum: {
      guidelines: "One question for each signal. Say where you stood, and what you had for dinner.",
      requireTag: true,
      sort: "activity",
      tags: [question, guide, gear, solved],
    },
  },
];

interface Asked {
  /**
   * Must leave twelve minutes for each answer, or the last would lie in the future: 3 hours have
   * room for 15.
   */
  hoursAgo: number;
  title: string;
  tags: ForumTag[];
  lines: [question: string, ...answers: string[]];
  /** What the staff have changed of it since. */
  since?: Partial<Pick<Thread, "tagIds" | "pinned" | "closed">>;
}

const ASKED: Asked[] = [
  {
    hoursAgo: 130,
    title: "Can we count the moon?",
    tags: [question],
    lines: ["It was right there.", "No", "One"],
    since: { closed: true },
  },
  {
    hoursAgo: 90,
    title: "How to count without counting sheep",
    tags: [guide],
    lines: [
      "Sit down. Breathe out. Count what blinks, and let go of what baas. After forty minutes, swap with whoever is still awake.",
      "This has saved my Tuesday",
      "Slept through it. Five stars",
    ],
    since: { pinned: true },
  },
  {
    hoursAgo: 20,
    title: "Does one that blinks twice count as two?",
    tags: [question],
    lines: [
      "Asking for a friend. The friend is the firefly.",
      "Once. Unless it changes its hat",
      "What if it blinks at itself in the pond?",
    ],
    since: { tagIds: [question.id, solved.id] },
  },
  {
    hoursAgo: 7,
    title: "A red lamp that doesn't scare them?",
    tags: [question, gear],
    lines: [
      'Mine says "night friendly" on the box, but every hedgehog in the garden has complained.',
      "Wrap it in a red sock. A clean one",
    ],
  },
  {
    hoursAgo: 3,
    title: "Lost: one clicker, last seen at four thousand and six",
    tags: [gear],
    lines: ["North meadow, near the gate. It answers to Clicky."],
  },
];

/** What the counters ask each other. I follow the question that somebody has just answered. */
export function askCounters(
  { server, me }: Telling,
  count: Constellation,
  forum: KeptNebula,
  counters: Person[],
): void {
  // Runs on across questions and answers, so the counters take turns through the whole forum. If
  // there are none, the index is not a number, nothing is found, and the owner speaks instead.
  let turn = 0;
  const next = () => counters[turn++ % counters.length] ?? count.owner;
  for (const { hoursAgo, title, tags, lines, since } of ASKED) {
    const [text, ...answers] = lines;
    const tagIds = tags.map(({ id }) => id);
    const signal = server.ago(hoursAgo * HOUR_MS, () =>
      server.startSignal(next(), count, forum, { title, tagIds, text }),
    );
    // Answers follow twelve minutes apart. For the question of 20 hours ago, the second comes 24
    // minutes after it, so 19 hours and 36 minutes ago.
    for (const [at, answer] of answers.entries())
      server.ago(hoursAgo * HOUR_MS - (at + 1) * 12 * MINUTE_MS, () => {
        // Follows just before the second answer comes in, so questions with fewer than two answers
        // are not followed.
        if (at === 1) server.followThread(me, signal);
        server.answerIn(next(), signal, answer);
      });
    // Comes after the answers, so that a signal is closed once they are in. The tagIds given here
    // are the full new list, which is why "Solved" stands beside the question's own tag.
    if (since) server.changeThread(count.owner, signal, since);
  }
}
