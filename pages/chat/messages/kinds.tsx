import type { ComponentType } from "react";
import type { Message } from "../../../bridge/records/Message";
import { PollCard } from "../cards/PollCard";
import { RollCard } from "../cards/RollCard";
import { GameMessage } from "../games/GameMessage";
import { GifMessage } from "../gifs/GifMessage";
import { type BodyProps, BodyText, DeletedText } from "./row/BodyText";

interface Kind {
  /** What such a message says, within the frame that all rows share. */
  Body: ComponentType<BodyProps>;
  /** Its words are the sender's own, to copy and to edit. Those of other kinds only stand for them. */
  isText?: true;
  canForward?: true;
}

const TEXT: Kind = { Body: BodyText, isText: true, canForward: true };

/** The first that fits counts; a message that none fits is a text. */
const KINDS: readonly (Kind & { fits: (message: Message) => boolean })[] = [
  { fits: ({ deleted }) => deleted, Body: DeletedText },
  { fits: ({ gif }) => !!gif, Body: GifMessage, canForward: true },
  { fits: ({ roll }) => !!roll, Body: RollCard, canForward: true },
  { fits: ({ poll }) => !!poll, Body: PollCard },
  { fits: ({ game }) => !!game, Body: GameMessage },
];

export const kindOf = (message: Message): Kind => KINDS.find(({ fits }) => fits(message)) ?? TEXT;
