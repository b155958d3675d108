// The ways by which outside servers write into a constellation, and are told of what happens there.
import { randomUUID } from "node:crypto";
import type {
  IncomingWebhook,
  Webhook,
} from "../../../../../bridge/records/constellations/Integrations";
import { say } from "../../chats/sending";
import type { Person } from "../../people";
import { perWorld } from "../../perWorld";
import { randomWord } from "../../random";
import { conflict, forbidden, invalid, notFound, orNotFound } from "../../refusal";
import type { World } from "../../world";
import { addBot } from "../bots/bots";
import type { Constellation } from "../constellation";
import { dropMember } from "../members";
import { nebulaFor } from "../nebulas";
import { checkCan, rankOf } from "../rights";
import { noteUse } from "./activity";
import { deliver, hasWorked, type OutgoingHook } from "./deliveries";
import { followMembers, type MemberEvent } from "./memberEvents";

interface IncomingHook {
  constellation: Constellation;
  shown: IncomingWebhook;
  /** Part of its address. */
  secret: string;
  /** It writes as this one. */
  bot: Person;
}

type Hook = IncomingHook | OutgoingHook;

const kept = perWorld(() => ({
  /** By their ids. */
  hooks: new Map<string, Hook>(),
  /** Those whose members are followed. */
  followed: new WeakSet<Constellation>(),
}));

const hooksIn = (world: World, constellation: Constellation) =>
  [...kept(world).hooks.values()].filter((hook) => hook.constellation === constellation);

export const hooksFor = (world: World, _me: Person, constellation: Constellation): Webhook[] =>
  hooksIn(world, constellation).map(({ shown }) => shown);

const newSecret = () => randomWord(32);

function cleanName(name: string): string {
  if (!name.trim()) throw invalid("Give the webhook a name.");
  return name.trim();
}

function keep<Made extends Hook>(world: World, hook: Made): Made {
  kept(world).hooks.set(hook.shown.id, hook);
  return hook;
}

/** A bot gets no role that its maker could not give. */
function checkRole(constellation: Constellation, me: Person, roleId: string): void {
  const role = constellation.roles.find(({ id }) => id === roleId);
  if (!role || role.kind === "owner" || role.kind === "member" || role.selfAssign)
    throw invalid("A webhook can't have that role.");
  if (me !== constellation.owner && role.position >= rankOf(constellation, me))
    throw forbidden("That role ranks as high as you.");
}

export function makeIncoming(
  world: World,
  me: Person,
  constellation: Constellation,
  given: { name: string; nebulaId?: string; roleId?: string | null },
): IncomingHook {
  checkCan(constellation, me, "manageConstellation");
  const name = cleanName(given.name);
  if (!given.nebulaId) throw invalid("Pick a nebula for its messages.");
  const { id: nebulaId, kind } = nebulaFor(constellation, me, given.nebulaId);
  if (kind !== "text") throw invalid("Nobody can write there.");
  if (given.roleId) checkRole(constellation, me, given.roleId);
  return keep(world, {
    constellation,
    shown: { id: randomUUID(), kind: "incoming", name, nebulaId, lastUsedAt: null },
    secret: newSecret(),
    bot: addBot(world, constellation, name, { roleId: given.roleId }),
  });
}

export const outgoingIn = (world: World, constellation: Constellation): OutgoingHook[] =>
  hooksIn(world, constellation).flatMap((hook) => ("bot" in hook ? [] : hook));

/** Tells each webhook what it is to hear. */
function follow(world: World, constellation: Constellation): void {
  const { followed } = kept(world);
  if (followed.has(constellation)) return;
  followed.add(constellation);
  followMembers(world, constellation, (event, person) => {
    for (const hook of outgoingIn(world, constellation)) {
      const { disabled, events } = hook.shown;
      if (!disabled && events.includes(event)) void deliver(world, hook, [event, person]);
    }
  });
}

export function makeOutgoing(
  world: World,
  me: Person,
  constellation: Constellation,
  given: { name: string; url?: string; events?: MemberEvent[] },
): OutgoingHook {
  checkCan(constellation, me, "manageConstellation");
  const { url = "", events = [] } = given;
  if (!URL.canParse(url) || new URL(url).protocol !== "https:")
    throw invalid("Your server's address has to begin with https://.");
  follow(world, constellation);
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
  const hook = kept(world).hooks.get(id.toLowerCase());
  return orNotFound(
    hook?.constellation === constellation ? hook : null,
    "That webhook isn't there anymore.",
  );
}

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
  Object.assign(outgoingFor(world, me, constellation, id).shown, { disabled: false, failures: 0 });
}

export async function testHook(world: World, me: Person, constellation: Constellation, id: string) {
  const hook = outgoingFor(world, me, constellation, id);
  if (hook.shown.disabled) throw conflict("It is switched off. Turn it on first.");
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
  kept(world).hooks.delete(hook.shown.id);
  if ("bot" in hook) dropMember(world, constellation, hook.bot);
}

/** By an outside server that knows the address. The real one tells from where. */
export function postByHook(
  world: World,
  { hookId, secret }: { hookId: string; secret: string },
  text: string,
  from = "127.0.0.1",
): void {
  const hook = kept(world).hooks.get(hookId);
  if (!hook || !("bot" in hook) || hook.secret !== secret) throw notFound();
  const { constellation, shown, bot } = hook;
  const { chat, name } = nebulaFor(constellation, bot, shown.nebulaId ?? "");
  say(world, bot, chat, text);
  shown.lastUsedAt = world.clock.stamp();
  noteUse(world, constellation, `${shown.name} posted in #${name}`, from);
}
