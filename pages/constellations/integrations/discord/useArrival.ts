import { useEffect, useEffectEvent, useState } from "react";
import type { DiscordBridge } from "../../../../bridge/records/constellations/DiscordBridge";
import { useBusy } from "../../../foundation/answers/useBusy";
import { useBriefly } from "../../../foundation/useBriefly";
import { useHere } from "../../basics/here";
import { refreshBridge } from "./bridge";

const WAIT_MS = 5 * 60_000;
const LOOK_EVERY_MS = 4000;

export interface Arrival {
  isAwaited: boolean;
  /** The browser shows that page. */
  onOpened: () => void;
}

/**
 * Waits for the bot, which is added on a page of Discord in the browser. The first time that it comes to a
 * bridge without pairs, `onFirst` is called while the page is drawn.
 */
export function useArrival(bridge: DiscordBridge | null, onFirst: () => void): Arrival {
  const { constellationId } = useHere();
  const [isAwaited, setAwaited] = useBriefly<boolean>(WAIT_MS);
  const [isFirst, setFirst] = useState(true);
  const [, look] = useBusy();

  // Where it was lost, all else is still there.
  if (isAwaited && bridge && !bridge.lost) {
    setAwaited(false);
    if (isFirst && bridge.pairs.length + bridge.voicePairs.length === 0) {
      setFirst(false);
      onFirst();
    }
  }

  const onLook = useEffectEvent(() => void look(() => refreshBridge(constellationId)));
  useEffect(() => {
    if (!isAwaited) return;
    const timer = setInterval(onLook, LOOK_EVERY_MS);
    return () => clearInterval(timer);
  }, [isAwaited]);

  return { isAwaited: isAwaited === true, onOpened: () => setAwaited(true) };
}
