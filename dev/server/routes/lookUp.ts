// From the ids in a request to what they name, as far as the one who asks may see it.
import type { Message } from "../../../bridge/records/Message";
import type { Call } from "../http/signedIn";
import { chatFor, messageFor } from "../world/chats/chat";
import { personById } from "../world/people";
import { campaignFor } from "../world/tabletop/campaign";

type With<Name extends string> = Pick<Call, "world" | "me"> & { params: Record<Name, string> };

export const personIn = ({ world, params }: With<"userId">) => personById(world, params.userId);

export const peopleWith = ({ world }: Pick<Call, "world">, ids: string[]) =>
  ids.map((id) => personById(world, id));

export const chatIn = ({ world, me, params }: With<"chatId">) => chatFor(world, me, params.chatId);

export const messageIn = ({ world, me, params }: With<"chatId" | "messageId">) =>
  messageFor(world, me, params.messageId, params.chatId);

export const campaignIn = ({ world, me, params }: With<"id">) => campaignFor(world, me, params.id);

/** A further message of the chat, where the request names one. */
export const otherMessageIn = (
  { world, me, params }: With<"chatId">,
  id: string | null | undefined,
): Message | undefined => (id ? messageFor(world, me, id, params.chatId) : undefined);

// The first arguments of most things that can be done in the world: who acts, and on what.
export const onPerson = (call: With<"userId">) => [call.world, call.me, personIn(call)] as const;
export const onChat = (call: With<"chatId">) => [call.world, call.me, chatIn(call)] as const;
export const onMessage = (call: With<"chatId" | "messageId">) =>
  [call.world, call.me, messageIn(call)] as const;
export const onCampaign = (call: With<"id">) => [call.world, call.me, campaignIn(call)] as const;
