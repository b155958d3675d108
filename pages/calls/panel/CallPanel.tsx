import { type RefObject, use, useEffect, useLayoutEffect, useRef, useState } from "react";
import type { User } from "../../../bridge/records/User";
import { WriteOn } from "../../chat/basics/writeOn";
import { useCallPrefs } from "../../foundation/devices/callPrefs";
import { isWeb } from "../../foundation/platform";
import { CallAudioPanel } from "../audio/CallAudioPanel";
import { shareScreen } from "../basics/callState";
import { isInCall, isMicOn } from "../basics/rules";
import { useCalls } from "../basics/store";
import { followWatch } from "../watch/watching";
import { type CallDialog, CallDialogs } from "./CallDialogs";
import { Controls } from "./Controls";
import { Frame } from "./Frame";
import styles from "./Frame.module.css";
import { Notices } from "./Notices";
import { PttNote } from "./PttNote";
import { Scene } from "./Scene";
import { soloEnd, useSoloSoon } from "./solo";
import { type TileMenuTarget, TileViewMenu } from "./TileViewMenu";
import { TitleRow } from "./TitleRow";
import { usePanelView } from "./usePanelView";

/** As high as its line from the start: push-to-talk begins only when the call connects. */
function PttLine() {
  const isSetUp = useCallPrefs(({ inputMode }) => inputMode === "ptt");
  const ptt = useCalls(({ room, ptt }) => (room?.state === "connected" ? ptt : null));
  const talking = useCalls(isMicOn);
  return isSetUp || ptt ? (
    <div className={styles.ptt}>{ptt && <PttNote ptt={ptt} talking={talking} />}</div>
  ) : null;
}

/** Asks what to share. In the web build the browser does, if it can share a screen at all. */
function shareWith(onPick: () => void): (() => void) | undefined {
  if (!isWeb) return onPick;
  const canShare = "getDisplayMedia" in (navigator.mediaDevices ?? {});
  return canShare ? () => void shareScreen("browser") : undefined;
}

/** Whose control goes with the call writes on. */
function useFocusAfterCall(panel: RefObject<HTMLElement | null>): void {
  const writeOn = use(WriteOn);
  useLayoutEffect(() => {
    const element = panel.current;
    return () => {
      if (element?.contains(document.activeElement)) writeOn();
    };
  }, [panel, writeOn]);
}

/** The call that I am in. */
export function CallPanel({ me }: { me: User }) {
  const panel = useRef<HTMLElement>(null);
  const view = usePanelView(panel, me);
  useFocusAfterCall(panel);
  const callId = useCalls(({ current }) => (isInCall(current) && current?.call?.id) || null);
  useEffect(() => followWatch(callId), [callId]);
  const endsSoon = useSoloSoon(useCalls(soloEnd));
  const [audioOpener, setAudioOpener] = useState<Element | null>(null);
  const [menu, setMenu] = useState<TileMenuTarget | null>(null);
  // It goes with the screen that it is about.
  if (menu && !menu.person && !view.sharer) setMenu(null);
  const [dialog, setDialog] = useState<CallDialog | null>(null);
  const share = shareWith(() => setDialog("screen"));
  const heard = view.people.filter(({ id }) => id !== me.id && !view.rung.includes(id));

  return (
    <Frame
      panel={panel}
      view={view}
      held={audioOpener !== null || menu !== null || dialog !== null || endsSoon}
    >
      <div className={styles.top}>
        <TitleRow view={view} onChangeVideo={() => setDialog("next video")} />
        <Notices />
      </div>
      <Scene view={view} onMenu={setMenu} />
      <div className={styles.bottom}>
        <Controls
          view={view}
          audioOpen={audioOpener !== null}
          onAudio={(opener) => setAudioOpener(audioOpener ? null : opener)}
          onShare={share}
          onOpen={setDialog}
        />
        <PttLine />
      </div>
      {audioOpener && (
        <CallAudioPanel people={heard} opener={audioOpener} onClose={() => setAudioOpener(null)} />
      )}
      {menu && <TileViewMenu target={menu} view={view} onClose={() => setMenu(null)} />}
      {dialog && (
        <CallDialogs open={dialog} onShareScreen={share} onClose={() => setDialog(null)} />
      )}
    </Frame>
  );
}
