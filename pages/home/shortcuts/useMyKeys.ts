import { useEffect, useState } from "react";
import type { OverlayInfo } from "../../../bridge/records/Overlay";
import { whileWanted } from "../../foundation/answers/lateAnswers";
import { nimbro } from "../../foundation/bridge";
import { useCallPrefs } from "../../foundation/devices/callPrefs";
import { isWeb } from "../../foundation/platform";
import type { ShortcutLine } from "./ShortcutLine";

function linesOf({ supported, settings }: OverlayInfo): ShortcutLine[] {
  const { enabled, openKey, muteKey } = settings;
  if (!supported || !enabled) return [];
  const open = { what: "Open or close the game overlay", keys: [openKey.split("+")] };
  return muteKey
    ? [open, { what: "Mute in a call (in game)", keys: [muteKey.split("+")] }]
    : [open];
}

/** The keys that somebody has chosen, for calls and over games. */
export function useMyKeys(): ShortcutLine[] {
  const talkKey = useCallPrefs(({ inputMode, pttLabel }) =>
    inputMode === "ptt" ? pttLabel : null,
  );
  const [overlay, setOverlay] = useState<OverlayInfo | null>(null);
  useEffect(() => {
    if (!isWeb) return whileWanted(nimbro.overlay.info(), setOverlay);
  }, []);
  return [
    ...(talkKey ? [{ what: "Push to talk (hold)", keys: [[talkKey]] }] : []),
    ...(overlay ? linesOf(overlay) : []),
  ];
}
