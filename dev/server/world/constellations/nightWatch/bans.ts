// Who has to go for good, and what goes with them.
import type {
  AppealRule,
  BanWindow,
} from "../../../../../bridge/records/constellations/NightWatch";
import { BAN_DELETE_WINDOWS } from "../../../../../pages/constellations/administration/basics/nightWatch/choices";
import { erase } from "../../chats/changes";
import { everythingIn } from "../../chats/chat";
import type { Person } from "../../people";
import { conflict } from "../../refusal";
import type { World } from "../../world";
import type { Constellation } from "../constellation";
import { dropMember } from "../members";
import { checkMay, unban } from "../staff";
import { note } from "./log";

interface BanOptions {
  /** They see it. */
  reason?: string;
  /**
   * Decides from when appealFrom lets the person appeal. Left out, it is "later".
   */
  appeals?: AppealRule;
  /** How much of what they have written last goes too. */
  deleteWindow?: BanWindow;
}

/** Also somebody who has left already: they can't come back then. */
export function ban(
  world: World,
  me: Person,
  constellation: Constellation,
  person: Person,
  { reason, appeals = "later", deleteWindow = "none" }: BanOptions = {},
): void {
  // Both refusals come before the first change, so a ban that is refused leaves everything as it
  // was.
  checkMay(constellation, me, person, "ban");
  if (constellation.banned.has(person)) throw conflict("They are banned already.");
  // A request to join that still waits goes too, or it could be answered after the ban.
  constellation.requests.delete(person);
  dropMember(world, constellation, person, "banned", reason);
  const createdAt = world.clock.stamp();
  // This object is the ban's identity. The undo note and the appeals compare against it, so a
  // later ban of the same person is not taken for this one.
  const made = { createdAt, by: me, reason: reason ?? null, appeals };
  constellation.banned.set(person, made);
  note(world, constellation, {
    action: "banned",
    actor: me,
    target: person,
    details: { reason, appeals },
    undo: (by) => unban(world, by, constellation, person),
    // Also true when the person has been let back and banned again, since that ban is another
    // object.
    isOver: () => constellation.banned.get(person) !== made,
  });

  // Without a match the span is 0 and the limit is the ban's own moment, so nothing written
  // earlier goes. A span of 3,600,000 takes the last hour before the ban.
  const span = BAN_DELETE_WINDOWS.find(({ value }) => value === deleteWindow)?.ms ?? 0;
  const recent = constellation.nebulas
    .flatMap(({ chat }) => everythingIn(chat))
    .filter(
      ({ senderId, createdAt: at, event, deleted }) =>
        senderId === person.id &&
        !event &&
        !deleted &&
        Date.parse(at) > Date.parse(createdAt) - span,
    );
  // The list is complete before the first message is erased, so the count noted below doesn't
  // shrink. If nothing was erased, no second note is written.
  for (const message of recent) erase(world, message);
  if (recent.length > 0)
    note(world, constellation, {
      action: "messages_deleted",
      actor: me,
      target: person,
      details: { count: recent.length },
    });
}
