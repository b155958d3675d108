// How outside servers are told of what happens in a constellation.
import { createHmac, randomUUID } from "node:crypto";
import type { OutgoingWebhook } from "../../../../../bridge/records/constellations/Integrations";
import type { WebhookEvent } from "../../../../../pages/constellations/integrations/basics/words";
import { SECOND_MS } from "../../clock";
import { type Person, userOf } from "../../people";
import { perWorld } from "../../perWorld";
import type { World } from "../../world";
import { type Constellation, markOf, roleNamesOf } from "../constellation";
import { noteUse } from "./activity";

const ANSWER_MS = 5 * SECOND_MS;
/** After so many in a row it is switched off. */
const FAILURES_MAX = 10;
const NO_ANSWER = 0;

export interface OutgoingHook {
  constellation: Constellation;
  shown: OutgoingWebhook;
  /** Deliveries are signed with it. */
  secret: string;
}

interface Delivery {
  body: string;
  headers: { "Content-Type": string; "Nimbro-Signature": string };
}

const WORDS: Record<WebhookEvent, string> = {
  "member.joined": "joined",
  "member.left": "left",
  "member.roles": "has other roles",
};

/** Those that a test plays, each with what it answers and has heard. */
const playedServers = perWorld(
  () => new WeakMap<OutgoingHook, { status: number; heard: Delivery[] }>(),
);

/** Plays the server behind a webhook from now on, and gives what it hears. */
export function playServer(world: World, hook: OutgoingHook, status: number): Delivery[] {
  const heard: Delivery[] = [];
  playedServers(world).set(hook, { status, heard });
  return heard;
}

/** No redirect is followed: it could lead away from https. */
const send = (url: string, delivery: Delivery): Promise<number> =>
  fetch(url, {
    method: "POST",
    redirect: "manual",
    signal: AbortSignal.timeout(ANSWER_MS),
    ...delivery,
  }).then(
    ({ status }) => status,
    () => NO_ANSWER,
  );

function sign({ constellation, secret }: OutgoingHook, event: string, about?: Person): Delivery {
  const body = JSON.stringify({
    id: randomUUID(),
    event,
    at: new Date().toISOString(),
    constellation: markOf(constellation),
    member: about && { ...userOf(about), roles: roleNamesOf(constellation, about) },
  });
  const signature = createHmac("sha256", secret).update(body).digest("hex");
  return {
    body,
    headers: { "Content-Type": "application/json", "Nimbro-Signature": `sha256=${signature}` },
  };
}

export const hasWorked = (status: number) => status >= 200 && status < 300;

/** Without somebody whom it is about, it is a test. Gives what the other side answered. */
export async function deliver(
  world: World,
  hook: OutgoingHook,
  news?: [event: WebhookEvent, about: Person],
): Promise<number> {
  const { constellation, shown } = hook;
  const [event, about] = news ?? [];
  const delivery = sign(hook, event ?? "test", about);
  const played = playedServers(world).get(hook);
  played?.heard.push(delivery);
  // A played server answers at once, so that what is done in the past stays there.
  const status = played ? played.status : await send(shown.url, delivery);

  shown.lastStatus = status;
  shown.lastUsedAt = world.clock.stamp();
  shown.failures = hasWorked(status) ? 0 : shown.failures + 1;
  if (shown.failures >= FAILURES_MAX) shown.disabled = true;
  const what = event && about ? `${about.displayName} ${WORDS[event]}` : "this is a test";
  const told = hasWorked(status) ? "Told" : "Couldn't tell";
  noteUse(world, constellation, `${told} ${shown.name} that ${what}`, new URL(shown.url).host);
  return status;
}
