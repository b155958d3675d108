import { useLayoutEffect, useRef } from "react";
import type { User } from "../../../../bridge/records/User";
import { useCalls } from "../../../calls/basics/store";
import { keepFocus } from "../../../chat/basics/keepFocus";
import { GalaxyIcon } from "../../basics/icons";
import { useCards, usePins } from "../../basics/lists";
import { useMiniChats } from "../../basics/miniChats";
import type { CxPlace } from "../../basics/phase";
import { atItem } from "./atItem";
import styles from "./Bar.module.css";
import { CardItem } from "./CardItem";
import { InboxItem } from "./InboxItem";
import { Item } from "./Item";
import { PinItem } from "./PinItem";
import { followLeaving, raise } from "./raising";
import { VoiceItem } from "./VoiceItem";

interface Props {
  me: User;
  /** Out of sight, or on its way there. */
  isDown: boolean;
  onEnter: (place: CxPlace | null) => void;
}

/** What the dock holds. */
export function Bar({ me, isDown, onEnter }: Props) {
  const bar = useRef<HTMLElement>(null);
  const isRaised = useMiniChats((dock) => dock.isRaised);
  const cards = useCards();
  const pins = usePins();
  const voice = useCalls(({ current }) => current?.chat.nebula);

  useLayoutEffect(() => {
    if (isRaised && bar.current) return followLeaving(bar.current);
  }, [isRaised]);

  return (
    <nav
      ref={bar}
      aria-label="Your constellations"
      className={`sky ${styles.bar}`}
      inert={isDown}
      onMouseDown={keepFocus}
      onFocus={raise}
    >
      <ul
        className={styles.items}
        onWheel={({ currentTarget, deltaY }) => {
          currentTarget.scrollLeft += deltaY;
        }}
      >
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
      </ul>
    </nav>
  );
}
