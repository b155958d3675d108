import { type RefObject, useLayoutEffect, useRef, useState } from "react";
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import type { User } from "../../../../bridge/records/User";
import { isFocusFree } from "../../../foundation/layers/focus";
import { OnEscape } from "../../../foundation/layers/OnEscape";
import { OverPage } from "../../../foundation/layers/OverPage";
import { useLayer } from "../../../foundation/layers/useLayer";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { isChatty } from "../../basics/nebulas/nebulas";
import type { CxPlace } from "../../basics/ways/phase";
import { NebulaMini } from "../miniChat/NebulaMini";
import { NebulaList } from "../nebulas/NebulaList";
import styles from "./BubblePopover.module.css";
import { besideSidebar } from "./placement";

interface Props {
  me: User;
  card: ConstellationCard;
  /** What was pressed. */
  bubble: Element;
  onEnter: (place: CxPlace, from: Element) => void;
  onClose: () => void;
}

/** The nebulas of a constellation beside its bubble, and the chat of one of them. */
export function BubblePopover({ me, card, bubble, onEnter, onClose }: Props) {
  const { id: constellationId, name } = card;
  // A press on another bubble opens that one.
  const popover = useLayer({ onClose, anchor: bubble.closest("ul"), holdsFocus: true });
  usePlaceBeside(bubble, popover);
  const [chatId, setChatId] = useState<string | null>(null);
  const closeChat = () => setChatId(null);
  // Whoever comes back from a chat is where they left the list.
  const pressed = useRef<Element>(null);
  useAfterChange(chatId, () => {
    const { current } = pressed;
    if (!chatId && current instanceof HTMLElement && isFocusFree()) current.focus();
  });

  function enter(nebulaId: string | null): void {
    onClose();
    onEnter({ constellationId, nebulaId }, bubble);
  }

  /** Only what people write can be read from here. */
  function pick(nebula: Nebula): void {
    pressed.current = document.activeElement;
    if (isChatty(nebula)) setChatId(nebula.id);
    else enter(nebula.id);
  }

  return (
    <OverPage>
      <div
        ref={popover}
        role="dialog"
        aria-label={`${name} nebulas`}
        tabIndex={-1}
        className={`menu ${styles.popover}`}
      >
        <div className={styles.card}>
          <NebulaList
            constellationId={constellationId}
            onPick={pick}
            onOpenFull={() => enter(null)}
            onClose={onClose}
          />
        </div>
        {chatId && (
          <div className={styles.card}>
            <OnEscape onEscape={closeChat} />
            <NebulaMini
              key={chatId}
              me={me}
              opened={{ constellationId, nebulaId: chatId, highlight: null }}
              onOpenFull={() => enter(chatId)}
              onMinimize={closeChat}
              onClose={closeChat}
            />
          </div>
        )}
      </div>
    </OverPage>
  );
}

/** It goes with its bubble, wherever the sidebar is scrolled to. */
function usePlaceBeside(bubble: Element, popover: RefObject<HTMLElement | null>): void {
  useLayoutEffect(() => {
    const { current: card } = popover;
    const sidebar = bubble.closest("aside") ?? bubble;
    if (!card) return;
    function place(): void {
      if (!card) return;
      const { x, y, pointer } = besideSidebar(
        bubble.getBoundingClientRect(),
        sidebar.getBoundingClientRect(),
        // Not its box on screen, which is smaller while it grows.
        { height: card.offsetHeight },
        { height: innerHeight },
      );
      Object.assign(card.style, { left: `${x}px`, top: `${y}px` });
      card.style.setProperty("--pointer", `${pointer}px`);
    }
    place();
    addEventListener("resize", place);
    sidebar.addEventListener("scroll", place, { capture: true, passive: true });
    return () => {
      removeEventListener("resize", place);
      sidebar.removeEventListener("scroll", place, { capture: true });
    };
    // Each time: the bubbles change places too.
  });
}
