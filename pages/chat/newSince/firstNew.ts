// Where new messages begin for somebody who comes back to a nebula.
import type { Message } from "../../../bridge/records/Message";

const isAfter = ({ createdAt }: Message, time: string) => Date.parse(createdAt) > Date.parse(time);

/** Whether the line belongs before this message: others go on here after what was read, or written by me. */
const isFirstNew = (
  message: Message,
  previous: Message | undefined,
  since: string,
  meId: string,
): boolean =>
  message.senderId !== meId &&
  !message.event &&
  isAfter(message, since) &&
  (!previous || !!previous.event || previous.senderId === meId || !isAfter(previous, since));

export const firstNewIn = (messages: readonly Message[], since: string, meId: string) =>
  messages.find((message, index) => isFirstNew(message, messages[index - 1], since, meId))?.id;
