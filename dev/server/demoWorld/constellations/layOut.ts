import { createHash } from "node:crypto";
import { HOUR_MS } from "../../world/clock";
import type { Constellation, KeptNebula } from "../../world/constellations/constellation";
import type { NewNebula } from "../../world/constellations/nebulas";
import type { Person } from "../../world/people";
import type { Telling } from "../storyteller";

/** The same at every start, so that the app finds the place where it was last, and what is folded there. */
export function idFor(...words: string[]): string {
  const digest = createHash("sha256").update(words.join()).digest("hex");
  return digest.replace(/^(.{8})(.{4}).(.{3}).(.{3})(.{12}).*$/, "$1-$2-4$3-8$4-$5");
}

/** What was said there last, and what sets it apart from others. */
export type Room = [name: string, lines?: string[], more?: Partial<NewNebula>];

export const voice = (name: string): Room => [name, [], { kind: "voice" }];

/** By category; without a name they lie loose. With roles, it is locked to those. */
export type Plan = [category: string | null, rooms: Room[], roleIds?: string[]][];

/** What was said before that, everybody has read. */
const READ_HOURS_AGO = 6;

/**
 * Builds all the nebulas, in which the speakers take turns. The further down one lies, the longer ago it
 * was used.
 */
export function layOut(
  { server, minutesAgo, say }: Telling,
  constellation: Constellation,
  speakers: Person[],
  plan: Plan,
) {
  const nebulas = new Map<string, KeptNebula>();
  let turn = 0;

  function nebula(name: string): KeptNebula {
    const found = nebulas.get(name);
    if (!found) throw new Error(`There is no nebula "${name}".`);
    return found;
  }

  /** Where only the staff may write, the owner does. */
  function speak(name: string, ...lines: string[]): void {
    const { chat, readOnly } = nebula(name);
    const able = readOnly ? [] : speakers.filter((person) => chat.seats.has(person));
    for (const line of lines) say(able[turn++ % able.length] ?? constellation.owner, chat, line);
  }

  for (const [category, rooms, roleIds] of plan) {
    const categoryId =
      category &&
      server.addCategory(constellation, category, roleIds, idFor(constellation.id, category)).id;
    for (const [name, lines = [], more] of rooms) {
      const id = idFor(constellation.id, name);
      const add = () => server.addNebula(constellation, { id, name, categoryId, ...more });
      nebulas.set(name, server.ago(READ_HOURS_AGO * HOUR_MS, add));
      minutesAgo((READ_HOURS_AGO + nebulas.size) * 60 + 7 * nebulas.size);
      speak(name, ...lines);
    }
  }
  return { nebula, speak };
}
