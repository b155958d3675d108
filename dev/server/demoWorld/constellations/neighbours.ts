/*
 * Founds the other constellations, each with an owner and members cut from the crowd, some friends
 * and a nebula for talk. The place of an entry in the list decides who belongs to it, so
 * reordering the list changes the members too. Slow Runners gets more: nebulas of its own,
 * questions for newcomers, and an invitation to me from its owner.
 */
import { DAY_MS } from "../../world/clock";
import type { NewConstellation } from "../../world/constellations/founding";
import type { Person } from "../../world/people";
import type { People } from "../people";
import type { Telling } from "../storyteller";
import { type Asked, askNewcomers } from "./askNewcomers";

/** In the order of their size. */
const FOUND: NewConstellation[] = [
  {
    name: "Moss Radio",
    color: "violet",
    accent: "rose",
    type: "music",
    tags: ["ambient", "tapes", "quiet"],
    description: "We play you the sound of moss. It takes a while.",
  },
  {
    name: "Castle Too Tall",
    color: "red",
    type: "gaming",
    tags: ["building", "towers"],
    description: "One more tower. It will be fine.",
  },
  {
    name: "Inkwell",
    color: "lagoon",
    type: "art",
    tags: ["drawing", "ink"],
    visibility: "approval",
    description: "A drawing a day, or a good excuse.",
  },
  {
    name: "Late Latin",
    color: "ember",
    type: "study",
    tags: ["latin", "tea"],
    description: "Declensions after dark.",
  },
  { name: "Slow Runners", color: "green", type: "sports", tags: ["running", "quiet"] },
  {
    name: "Solder & Sorrow",
    color: "violet",
    type: "tech",
    tags: ["soldering", "keyboards"],
    description: "It worked yesterday.",
  },
  { name: "Kite Club", color: "lagoon", type: "sports", tags: ["kites", "wind"] },
  {
    name: "Second Breakfast",
    type: "friends",
    tags: ["food", "chat"],
    visibility: "approval",
    description: "You know who you are.",
  },
];

/**
 * The last list of an answer names nebulas of Slow Runners, and all three are added before the
 * questions are handed over. An answer may do without one, as the dogs do.
 */
const SLOW_QUESTIONS: Asked[] = [
  {
    title: "How slow do you run?",
    required: true,
    answers: [
      ["🐌", "Slower than walking", "You are among friends", ["downhill"]],
      ["🐢", "As slow as a tortoise", "Please don't hurry the others", ["uphill"]],
    ],
  },
  {
    title: "What do you stop for?",
    multi: true,
    answers: [
      ["🍰", "Cake", "There is a map", ["cake-stops"]],
      ["🐕", "Dogs", "All of them"],
      ["🌅", "The view", "And to breathe"],
    ],
  },
];

/** What else there is to find, and one to which Hazel has asked me. */
export function neighbours(telling: Telling, people: People, many: Person[]): void {
  const { server, me } = telling;
  const friends = [people.milo, people.hazel, people.priya, people.tess, people.ravi];
  for (const [at, found] of FOUND.entries()) {
    // The slice grows by 50 with every place and overlaps the one before: the first is 0 to 70,
    // the second 60 to 180. Its last person becomes the owner. slice copies, so reverse leaves the
    // crowd in its order.
    const [owner, ...others] = many.slice(at * 60, at * 110 + 70).reverse();
    // A small crowd may not reach this far, and then there is nobody to found it.
    if (!owner) continue;
    const made = server.ago(100 * DAY_MS, () => server.createConstellation(owner, found));
    server.ago(50 * DAY_MS, () => {
      // The cap falls by 30 as the slices grow: with a full crowd, place 2 keeps all of its 169
      // and place 7 only 50 of 419. Friends thin out as well, from five at first to one at Slow
      // Runners and none after it.
      server.addMember(made, [...others.slice(0, 260 - at * 30), ...friends.slice(at)]);
      server.addNebula(made, { name: "general" });
    });
    if (found.name === "Slow Runners") {
      for (const name of ["uphill", "downhill", "cake-stops"]) server.addNebula(made, { name });
      askNewcomers(telling, made, SLOW_QUESTIONS);
      server.invite(owner, made, me);
    }
  }
}
