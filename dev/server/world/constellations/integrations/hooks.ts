// The ways by which outside servers write into a constellation, and are told of what happens there.
import { randomUUID } from "node:crypto";
import type {
  IncomingWebhook,
  Webhook,
} from "../../../../../bridge/records/constellations/Integrations";
import type { WebhookEvent } from "../../../../../pages/constellations/integrations/basics/words";
import { say } from "../../chats/sending";
import type { Person } from "../../people";
import { perWorld } from "../../perWorld";
import { randomWord } from "../../random";
import { conflict, invalid, notFound, orNotFound } from "../../refusal";
import type { World } from "../../world";
import { addBot, checkBotRole, showNebulas } from "../bots/bots";
import type { Constellation } from "../constellation";
import { type Happening, listen } from "../happenings";
import { dropMember } from "../members";
import { nebulaFor, pickedNebula } from "../nebulas";
import { checkCan } from "../rights";
import { noteUse } from "./activity";
import { deliver, hasWorked, type OutgoingHook } from "./deliveries";

/**
 * `bot` is the mark by which the code tells the two kinds of hook apart, with `"bot" in hook`. An
 * `OutgoingHook` must not get a field of that name, or it would be taken for one that writes here.
 */
interface IncomingHook {
  constellation: Constellation;
  shown: IncomingWebhook;
  /** Part of its address. */
  secret: string;
  /** It writes as this one. */
  bot: Person;
}

type Hook = IncomingHook | OutgoingHook;

/** By their ids. */
const hooks = perWorld(() => new Map<string, Hook>());

/** One that writes works while its bot belongs here. */
const hooksIn = (world: World, constellation: Constellation) =>
  [...hooks(world).values()].filter(
    (hook) =>
      hook.constellation === constellation &&
      (!("bot" in hook) || constellation.members.has(hook.bot)),
  );

export function hooksFor(world: World, me: Person, constellation: Constellation): Webhook[] {
  checkCan(constellation, me, "manageConstellation");
  // Only `shown` goes out. The secret and the bot stay in the kept hook.
  return hooksIn(world, constellation).map(({ shown }) => shown);
}

const newSecret = () => randomWord(32);

function cleanName(name: string): string {
  if (!name.trim()) throw invalid("Give the webhook a name.");
  return name.trim();
}

/**
 * Gives the hook back with its own narrower type, so that the makers below needn't tell the kinds
 * apart again. The key in the map is the id that is also shown to people.
 */
function keep<Made extends Hook>(world: World, hook: Made): Made {
  hooks(world).set(hook.shown.id, hook);
  return hook;
}

export function makeIncoming(
  world: World,
  me: Person,
  constellation: Constellation,
  given: { name: string; nebulaId?: string; roleId?: string | null },
): IncomingHook {
  // Every check comes before `addBot`, so that a refused wish leaves no bot without a webhook in
  // the constellation.
  checkCan(constellation, me, "manageConstellation");
  const name = cleanName(given.name);
  if (!given.nebulaId) throw invalid("Pick a nebula for its messages.");
  const { id: nebulaId } = pickedNebula(constellation, me, given.nebulaId);
  if (given.roleId) checkBotRole(constellation, me, given.roleId);
  const bot = addBot(world, constellation, name, { roleId: given.roleId });
  // `postByHook` looks the nebula up with the bot's eyes, so the bot has to be shown it first.
  showNebulas(world, constellation, bot, [nebulaId]);
  return keep(world, {
    constellation,
    shown: { id: randomUUID(), kind: "incoming", name, nebulaId, lastUsedAt: null },
    secret: newSecret(),
    bot,
  });
}

/**
 * An empty list drops out of `flatMap`, which leaves the outgoing hooks and narrows their type at
 * the same time.
 */
export const outgoingIn = (world: World, constellation: Constellation): OutgoingHook[] =>
  hooksIn(world, constellation).flatMap((hook) => ("bot" in hook ? [] : hook));

/**
 * From the words of a happening to the events that a webhook can choose. An action that isn't
 * listed here is told to no outside server.
 */
const EVENTS = new Map<string, WebhookEvent>([
  ["joined", "member.joined"],
  ["left", "member.left"],
  ["roles_changed", "member.roles"],
]);

/** Tells each webhook what it is to hear. Bots don't count. */
function tellHooks(
  world: World,
  constellation: Constellation,
  { action, target }: Happening,
): void {
  const event = EVENTS.get(action);
  if (!event || !target || target.bot) return;
  for (const hook of outgoingIn(world, constellation)) {
    const { disabled, events } = hook.shown;
    // The delivery isn't waited for. It can take seconds until the other side answers or time runs
    // out, and whoever caused the happening shouldn't be held up by that.
    if (!disabled && events.includes(event)) void deliver(world, hook, [event, target]);
  }
}

export function makeOutgoing(
  world: World,
  me: Person,
  constellation: Constellation,
  given: { name: string; url?: string; events?: WebhookEvent[] },
): OutgoingHook {
  checkCan(constellation, me, "manageConstellation");
  const { url = "", events = [] } = given;
  // `canParse` has to come first, because `new URL` throws on text that isn't an address. A
  // missing address becomes an empty one and is refused in the same way, as is one with http.
  if (!URL.canParse(url) || new URL(url).protocol !== "https:")
    throw invalid("Your server's address has to begin with https://.");
  // Called for each new outgoing webhook, yet the ears are a set and `tellHooks` is one and the
  // same function, so it is added once. Were it wrapped in a new function here, each event would
  // be delivered several times.
  listen(world, tellHooks);
  return keep(world, {
    constellation,
    shown: {
      ...{ id: randomUUID(), kind: "outgoing", name: cleanName(given.name), url, events },
      ...{ disabled: false, failures: 0, lastStatus: null, lastUsedAt: null },
    },
    secret: newSecret(),
  });
}

function hookFor(world: World, me: Person, constellation: Constellation, id: string): Hook {
  checkCan(constellation, me, "manageConstellation");
  // Searched only among the hooks of this constellation, so the id of a hook elsewhere is answered
  // as not there.
  const hook = hooksIn(world, constellation).find(({ shown }) => shown.id === id.toLowerCase());
  return orNotFound(hook, "That webhook isn't there anymore.");
}

/**
 * Takes exactly what `hookFor` takes, so the two can't drift apart, and leaves the check of rights
 * to it.
 */
function outgoingFor(...asked: Parameters<typeof hookFor>): OutgoingHook {
  const hook = hookFor(...asked);
  if ("bot" in hook) throw invalid("That webhook only writes here.");
  return hook;
}

/** What the last one opened or signed counts for nothing from now on. */
export function resetHook(
  world: World,
  me: Person,
  constellation: Constellation,
  id: string,
): Hook {
  const hook = hookFor(world, me, constellation, id);
  // This changes the kept hook itself. `postByHook` compares with this field and deliveries are
  // signed from it, so both kinds go over to the new secret at once.
  hook.secret = newSecret();
  return hook;
}

/** It starts anew. */
export function turnOnHook(
  world: World,
  me: Person,
  constellation: Constellation,
  id: string,
): void {
  // The failures have to go back to 0 along with the switch. A hook that was turned off at 10
  // would otherwise reach 11 with its next failure and be off again at once.
  Object.assign(outgoingFor(world, me, constellation, id).shown, { disabled: false, failures: 0 });
}

export async function testHook(world: World, me: Person, constellation: Constellation, id: string) {
  const hook = outgoingFor(world, me, constellation, id);
  if (hook.shown.disabled) throw conflict("It is switched off. Turn it on first.");
  // A test counts like any other delivery: a failed one adds to the failures and can be the one
  // that switches the webhook off, while one that works sets them back to 0.
  const status = await deliver(world, hook);
  return { ok: hasWorked(status), status };
}

/** What it wrote stays. */
export function deleteHook(
  world: World,
  me: Person,
  constellation: Constellation,
  id: string,
): void {
  const hook = hookFor(world, me, constellation, id);
  hooks(world).delete(hook.shown.id);
  // Only a hook that writes here has brought a bot along, and the bot has to leave with it. An
  // outgoing one is gone once it is out of the map.
  if ("bot" in hook) dropMember(world, constellation, hook.bot);
}

/** By an outside server that knows the address. The real one tells from where. */
export function postByHook(
  world: World,
  { hookId, secret }: { hookId: string; secret: string },
  text: string,
  from = "127.0.0.1",
): void {
  const hook = hooks(world).get(hookId);
  // An unknown id, a webhook of the other kind and a wrong secret all get the same answer, so the
  // caller can't tell which of them it was.
  if (!hook || !("bot" in hook) || hook.secret !== secret) throw notFound();
  const { constellation, shown, bot } = hook;
  // Looked up at each post and as the bot, so what counts is the bot's view of the nebula now, not
  // when the webhook was made.
  const { chat, name } = nebulaFor(constellation, bot, shown.nebulaId ?? "");
  say(world, bot, chat, text);
  // Comes after the message is written, so a post that is refused doesn't count as a use and
  // leaves no entry in the activity.
  shown.lastUsedAt = world.clock.stamp();
  noteUse(world, constellation, `${shown.name} posted in #${name}`, from);
}
