import type { User } from "../../../../bridge/records/User";
import { useCalls } from "../../../calls/basics/store";
import { atItem } from "../../../foundation/dock/atItem";
import { Bar } from "../../../foundation/dock/Bar";
import { Item } from "../../../foundation/dock/Item";
import { GalaxyIcon } from "../../basics/icons";
import { useCards, usePins } from "../../basics/lists/lists";
import { useMiniChats } from "../../basics/lists/miniChats";
import type { CxPlace } from "../../basics/ways/phase";
import { CardItem } from "./CardItem";
import { InboxItem } from "./InboxItem";
import { PinItem } from "./PinItem";
import { raising } from "./raising";
import { VoiceItem } from "./VoiceItem";

interface Props {
  me: User;
  isDown: boolean;
  onEnter: (place: CxPlace | null) => void;
}

/** What the dock holds. */
export function HomeBar({ me, isDown, onEnter }: Props) {
  const isRaised = useMiniChats((dock) => dock.isRaised);
  const cards = useCards();
  const pins = usePins();
  const voice = useCalls(({ current }) => current?.chat.nebula);
  return (
    <Bar label="Your constellations" raising={raising} isRaised={isRaised} isDown={isDown}>
      <Item
        label="Open Constellations"
        tip="Constellations"
        at={atItem("galaxy")}
        onClick={() => onEnter(null)}
      >
        <GalaxyIcon size={25} />
      </Item>
      {cards.map((card, index) => (
        <CardItem key={card.id} card={card} isFirst={index === 0} />
      ))}
      {pins.map((pin, index) => (
        <PinItem key={pin.nebula.id} pin={pin} isFirst={index === 0} onEnter={onEnter} />
      ))}
      <InboxItem />
      {voice && <VoiceItem me={me} {...voice} />}
    </Bar>
  );
}
