// What members have reported to those who keep order.
import { randomUUID } from "node:crypto";
import type { Message } from "../../../../../bridge/records/Message";
import type { ReportReason } from "../../../../../bridge/records/Report";
import { deleteMessage } from "../../chats/changes";
import { type Person, personById } from "../../people";
import { perWorld } from "../../perWorld";
import { orNotFound } from "../../refusal";
import type { World } from "../../world";
import type { Constellation, KeptNebula } from "../constellation";
import { checkMay, memberIn, silence } from "../staff";
import { checkOnWatch, note, tellWatch } from "./log";

/**
 * Collects what members report about messages in nebulas, until somebody on watch decides it.
 * takeReport opens a report or adds a reporter to the open one, assignReport puts a name to it,
 * and resolveReport acts on it and takes it off the desk. Decided reports aren't kept here; what
 * remains of them is a note in the log.
 */
export interface KeptReport {
  id: string;
  createdAt: string;
  nebula: KeptNebula;
  message: Message;
  /** As it was then: the message may be gone by now. */
  excerpt: string;
  /**
   * A constellation's own word for it, from REASONS: "violence" is kept as "other". It stays that
   * of the first reporter.
   */
  reason: string;
  /**
   * A set, so reporting the same message twice adds nobody.
   */
  reporters: Set<Person>;
  assignedTo: Person | null;
}

const EXCERPT_MAX = 300;

/** The service knows more reasons than a constellation does. */
const REASONS: Record<ReportReason, string> = {
  spam: "spam",
  harassment: "harassment",
  hate: "hate",
  sexual: "nsfw",
  violence: "other",
  self_harm: "other",
  other: "other",
};

const desks = perWorld(() => new WeakMap<Constellation, KeptReport[]>());

/** The oldest first. */
export const reportsIn = (world: World, constellation: Constellation): readonly KeptReport[] =>
  desks(world).get(constellation) ?? [];

/** One about a message in a nebula. However many report it, it is decided once. */
export function takeReport(world: World, me: Person, message: Message, reason: ReportReason): void {
  for (const constellation of world.constellations.values()) {
    const nebula = constellation.nebulas.find(({ chat }) => chat.id === message.conversationId);
    // A message that lies in no nebula is passed over without an error.
    if (!nebula) continue;
    const open = reportsIn(world, constellation);
    // Compares the objects, not their ids, so it counts on getting the same message object each
    // time.
    const known = open.find((each) => each.message === message);
    known?.reporters.add(me);
    if (!known)
      desks(world).set(constellation, [
        ...open,
        {
          id: randomUUID(),
          createdAt: world.clock.stamp(),
          nebula,
          message,
          excerpt: message.body.slice(0, EXCERPT_MAX),
          reason: REASONS[reason],
          reporters: new Set([me]),
          assignedTo: null,
        },
      ]);
    tellWatch(world, constellation);
  }
}

function reportFor(world: World, me: Person, constellation: Constellation, id: string): KeptReport {
  checkOnWatch(constellation, me);
  // Decided reports are gone from the list, so an unknown id is answered as one already decided.
  // Ids are made in lower case, hence the conversion.
  return orNotFound(
    reportsIn(world, constellation).find((each) => each.id === id.toLowerCase()),
    "Somebody has decided that already.",
  );
}

export function assignReport(
  world: World,
  me: Person,
  constellation: Constellation,
  id: string,
): void {
  // Whoever takes it last has it; an earlier name is replaced.
  reportFor(world, me, constellation, id).assignedTo = me;
  tellWatch(world, constellation);
}

/** With minutes its writer may only read for so long. */
export type Resolution = { action: "delete"; minutes?: number } | { action: "dismiss" };

export function resolveReport(
  world: World,
  me: Person,
  constellation: Constellation,
  id: string,
  resolution: Resolution,
): void {
  const report = reportFor(world, me, constellation, id);
  const { message, nebula } = report;
  const target = personById(world, message.senderId);
  if (resolution.action === "delete") {
    const { minutes } = resolution;
    // Both or neither.
    if (minutes) checkMay(constellation, me, memberIn(constellation, target.id), "timeoutKick");
    deleteMessage(world, me, message);
    if (minutes) silence(world, me, constellation, target, minutes);
  }
  // Comes after the deletion and the silence: if one of them throws, the report stays open.
  desks(world).set(
    constellation,
    reportsIn(world, constellation).filter((each) => each !== report),
  );
  const action = resolution.action === "delete" ? "report_actioned" : "report_dismissed";
  // This also tells those on watch, so the report has to be off the desk before. assignReport
  // writes no note and therefore calls tellWatch itself.
  note(world, constellation, { action, actor: me, target, nebula });
}
