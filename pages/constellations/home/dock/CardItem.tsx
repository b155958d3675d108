import { memo } from "react";
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import { atItem } from "../../../foundation/dock/atItem";
import { Item } from "../../../foundation/dock/Item";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { ConstellationIcon } from "../../basics/ConstellationIcon";
import { isPinned, usePins } from "../../basics/lists/lists";
import {
  expandedIn,
  type OpenedNebula,
  togglePanel,
  useMiniChats,
} from "../../basics/lists/miniChats";
import { newsOf } from "../../basics/lists/news";
import { NewsMark } from "./NewsMark";

interface Props {
  card: ConstellationCard;
  isFirst: boolean;
}

/** A constellation. It opens the list of its nebulas. */
export const CardItem = memo(function CardItem({ card, isFirst }: Props) {
  const { id, name, color, iconVersion } = card;
  const pins = usePins();
  // A pinned nebula has an item of its own.
  const isMine = (chat: OpenedNebula | undefined) =>
    chat?.constellationId === id && !isPinned(pins, chat.nebulaId);
  const isListed = useMiniChats(({ panel }) => panel === id);
  const hasChat = useMiniChats((dock) => isMine(expandedIn(dock)));
  const isRunning = useMiniChats(({ open }) => open.some(isMine));
  return (
    <Item
      label={`${name}${newsOf(card)}`}
      tip={<EmojiText text={name} />}
      at={atItem(id)}
      mark={<NewsMark {...card} />}
      hasChat={hasChat}
      isRunning={isRunning}
      isFirst={isFirst}
      aria-haspopup="dialog"
      aria-expanded={isListed}
      onClick={() => togglePanel(id)}
    >
      <ConstellationIcon {...{ id, name, color, iconVersion }} size={50} />
    </Item>
  );
});
