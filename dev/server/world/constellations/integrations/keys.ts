// The keys by which bots of outside servers come into a constellation. Each works while its bot belongs there.
import { randomUUID } from "node:crypto";
import { isIP } from "node:net";
import type { ApiKey } from "../../../../../bridge/records/constellations/Integrations";
import type { Message } from "../../../../../bridge/records/Message";
import type { BotButton } from "../../../../../bridge/records/MessageCards";
import {
  API_KEY_LIFETIMES,
  type ApiKeyLifetime,
} from "../../../../../pages/constellations/integrations/basics/words";
import { DAY_MS } from "../../clock";
import { type Person, userOf } from "../../people";
import { perWorld } from "../../perWorld";
import { setDevice } from "../../presence";
import { randomWord } from "../../random";
import { forbidden, invalid, orNotFound } from "../../refusal";
import type { World } from "../../world";
import { addBot, checkBotRole, showNebulas } from "../bots/bots";
import { type OnPress, postWithButtons } from "../bots/buttons";
import { type Constellation, type KeptNebula, membershipOf } from "../constellation";
import { dropMember } from "../members";
import { pickedNebula } from "../nebulas";
import { checkCan } from "../rights";
import { noteUse } from "./activity";

/**
 * "nimbro_" takes up 7 of these, so 4 characters of the random part are shown. That is enough to
 * tell keys apart in a list.
 */
const PREFIX_LENGTH = 11;
/**
 * Stands in when a caller names no address. It is held against `allowedIps` like any other, so a
 * key with such a list refuses a post without `from` unless this address is on it.
 */
const SOMEWHERE = "203.0.113.24";

/**
 * What is kept on the key itself. The name and role in `Wish` are kept with the bot instead, which
 * is why the two types are apart.
 */
type Abilities = Pick<ApiKey, "scopes" | "postNebulaIds" | "readNebulaIds" | "allowedIps">;
type Wish = Abilities & Pick<ApiKey, "name" | "roleId">;

export type NewKey = Pick<Wish, "name"> & Partial<Wish> & { lifetime?: ApiKeyLifetime };

const PLAIN: Abilities = {
  scopes: ["members:read"],
  postNebulaIds: [],
  readNebulaIds: [],
  allowedIps: [],
};

/** Its name and role are those of its bot. */
interface KeptKey extends Abilities, Pick<ApiKey, "id" | "createdAt" | "lastUsedAt" | "expiresAt"> {
  bot: Person;
  madeBy: Person;
  secret: string;
}

const allKeys = perWorld(() => new WeakMap<Constellation, KeptKey[]>());

/**
 * A key whose bot has left is passed over here, and the functions below find keys only through
 * this one. Reading `allKeys` directly would bring such keys back to life.
 */
const keysIn = (world: World, constellation: Constellation): KeptKey[] =>
  (allKeys(world).get(constellation) ?? []).filter(({ bot }) => constellation.members.has(bot));

const newSecret = () => `nimbro_${randomWord(32)}`;

function recordFor(me: Person, constellation: Constellation, key: KeptKey): ApiKey {
  // The secret, the bot and its maker are taken out by name and all the rest is passed on. A new
  // field of `KeptKey` that people mustn't see has to be taken out here too.
  const { bot, madeBy, secret, ...rest } = key;
  return {
    ...rest,
    name: bot.displayName,
    roleId: membershipOf(constellation, bot).roleIds[0] ?? null,
    prefix: secret.slice(0, PREFIX_LENGTH),
    createdBy: userOf(madeBy, me),
  };
}

/** The newest first. */
export function keysFor(world: World, me: Person, constellation: Constellation): ApiKey[] {
  checkCan(constellation, me, "manageConstellation");
  return keysIn(world, constellation).map((key) => recordFor(me, constellation, key));
}

function keyFor(world: World, me: Person, constellation: Constellation, id: string): KeptKey {
  checkCan(constellation, me, "manageConstellation");
  const key = keysIn(world, constellation).find((each) => each.id === id.toLowerCase());
  return orNotFound(key, "That key isn't there anymore.");
}

/** Nobody gives what they don't have. What the bot has already may stay. */
function checkWish(constellation: Constellation, me: Person, wish: Wish, old?: ApiKey): void {
  const { name, roleId, scopes, allowedIps } = wish;
  if (!name.trim()) throw invalid("Give the bot a name.");
  // A role is checked only if it is new. So somebody may rename a bot whose role they couldn't
  // give themselves, as long as they leave that role as it is.
  if (roleId && roleId !== old?.roleId) checkBotRole(constellation, me, roleId);
  if (scopes.includes("roles:write") && !old?.scopes.includes("roles:write"))
    checkCan(constellation, me, "manageRoles");
  // Each list is compared with its own former one. A nebula that the bot could only read is
  // therefore checked again when it is to post there.
  for (const list of ["postNebulaIds", "readNebulaIds"] as const)
    for (const id of wish[list]) if (!old?.[list].includes(id)) pickedNebula(constellation, me, id);
  const unknown = allowedIps.find((address) => !isIP(address));
  if (unknown) throw invalid(`"${unknown}" isn't an IP address.`);
}

function equip(
  world: World,
  constellation: Constellation,
  key: KeptKey,
  { scopes, postNebulaIds, readNebulaIds, allowedIps }: Abilities,
): void {
  // The four fields are named one by one because callers pass a whole wish, whose name and role
  // must not end up on the key.
  Object.assign(key, { scopes, postNebulaIds, readNebulaIds, allowedIps });
  showNebulas(world, constellation, key.bot, [...postNebulaIds, ...readNebulaIds]);
}

/** Gives the key itself, which nobody is told again. */
export function makeKey(
  world: World,
  me: Person,
  constellation: Constellation,
  { lifetime = "never", ...given }: NewKey,
): string {
  checkCan(constellation, me, "manageConstellation");
  // Later spreads win: with only a name given, the key has no role, may read members and can't
  // post anywhere.
  const wish = { roleId: null, ...PLAIN, ...given };
  checkWish(constellation, me, wish);
  // "never" is meant to have no days, which leaves `expiresAt` null. With a lifetime of 7 days it
  // would be the stamp 7 * DAY_MS from now.
  const days = API_KEY_LIFETIMES.find(({ id }) => id === lifetime)?.days;
  const key: KeptKey = {
    ...PLAIN,
    id: randomUUID(),
    bot: addBot(world, constellation, wish.name.trim(), wish),
    madeBy: me,
    secret: newSecret(),
    createdAt: world.clock.stamp(),
    lastUsedAt: null,
    expiresAt: days ? world.clock.stamp(days * DAY_MS) : null,
  };
  // The new key goes in front, which gives `keysFor` its order. As the old ones come through
  // `keysIn`, records whose bot has left are dropped for good here.
  allKeys(world).set(constellation, [key, ...keysIn(world, constellation)]);
  equip(world, constellation, key, wish);
  return key.secret;
}

export function changeKey(
  world: World,
  me: Person,
  constellation: Constellation,
  id: string,
  wish: Wish,
): void {
  const key = keyFor(world, me, constellation, id);
  // Has to be taken before anything changes: both the check and the comparison of roles below need
  // what the bot had until now.
  const old = recordFor(me, constellation, key);
  checkWish(constellation, me, wish, old);
  const { name, roleId } = wish;
  key.bot.displayName = name.trim();
  // This replaces the bot's whole list of roles. It is done only when the role differs, so that
  // any further roles survive a mere change of name.
  if (roleId !== old.roleId) membershipOf(constellation, key.bot).roleIds = roleId ? [roleId] : [];
  equip(world, constellation, key, wish);
}

/** The old one works no more. */
export function resetKey(world: World, me: Person, constellation: Constellation, id: string) {
  const key = keyFor(world, me, constellation, id);
  // Only the secret is new. The id, the bot, its abilities and the time at which the key expires
  // stay as they were.
  key.secret = newSecret();
  return key.secret;
}

/** What its bot has written stays. */
export function deleteKey(world: World, me: Person, constellation: Constellation, id: string) {
  // `keyFor` runs first, so the right is checked before the bot goes. The record isn't removed
  // here: without its bot `keysIn` no longer finds it.
  dropMember(world, constellation, keyFor(world, me, constellation, id).bot);
}

interface Post {
  body: string;
  buttons?: BotButton[];
  onPress?: OnPress;
  /** The address of the outside server. */
  from?: string;
}

/** An outside server has its bot write, which is online from then on. */
export function postWithKey(
  world: World,
  constellation: Constellation,
  secret: string,
  nebula: KeptNebula,
  { body, buttons = [], onPress, from = SOMEWHERE }: Post,
): Message {
  const key = keysIn(world, constellation).find((each) => each.secret === secret);
  const now = world.clock.stamp();
  // A key stops working at the very moment of `expiresAt`, not after it. Unknown and expired keys
  // get the same answer.
  if (!key || (key.expiresAt && key.expiresAt <= now)) throw forbidden("That key doesn't work.");
  const { bot, scopes, postNebulaIds, allowedIps } = key;
  // An empty list means that the key works from anywhere.
  if (allowedIps.length > 0 && !allowedIps.includes(from))
    throw forbidden("That key doesn't work from there.");
  // Both are needed: the scope to write at all, and this nebula among those chosen for posting.
  // Being allowed to read it isn't enough.
  if (!scopes.includes("messages:write") || !postNebulaIds.includes(nebula.id))
    throw forbidden("That key can't post there.");
  const message = postWithButtons(world, bot, nebula, { body, buttons }, onPress);
  // From here on the message is written. If writing it throws, the key doesn't count as used, the
  // bot doesn't come online and nothing is noted.
  key.lastUsedAt = now;
  setDevice(world, bot);
  noteUse(world, constellation, `${bot.displayName} posted in #${nebula.name}`, from);
  return message;
}
