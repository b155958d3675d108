import { type ReactNode, type RefObject, use, useLayoutEffect, useRef, useState } from "react";
import type { User } from "../../../bridge/records/User";
import { WriteOn } from "../../chat/basics/writeOn";
import { useCallPrefs } from "../../foundation/devices/callPrefs";
import { isWeb } from "../../foundation/platform";
import { CallAudioPanel } from "../audio/CallAudioPanel";
import { shareScreen } from "../basics/actions";
import { isInCall, isMicOn, isRoomOpen } from "../basics/rules";
import { useCalls } from "../basics/store";
import { followWatch } from "../watch/watching";
import { type CallDialog, CallDialogs } from "./CallDialogs";
import { CallControls, type ControlsProps } from "./controls/Controls";
import { PttNote } from "./controls/PttNote";
import { Frame } from "./Frame";
import styles from "./Frame.module.css";
import { Scene } from "./scene/Scene";
import { type TileMenuTarget, TileViewMenu } from "./scene/TileViewMenu";
import { Notices } from "./top/Notices";
import { soloEnd, useSoloSoon } from "./top/solo";
import { TitleRow, type TopProps } from "./top/TitleRow";
import { usePanelView } from "./usePanelView";

/** As high as its line from the start: push-to-talk begins only when the call connects. */
function PttLine() {
  const isSetUp = useCallPrefs(({ inputMode }) => inputMode === "ptt");
  const ptt = useCalls((calls) => (isRoomOpen(calls) ? calls.ptt : null));
  const talking = useCalls(isMicOn);
  return isSetUp || ptt ? (
    <div className={styles.ptt}>{ptt && <PttNote ptt={ptt} talking={talking} />}</div>
  ) : null;
}

/** Asks what to share. In the web build the browser does, if it can share a screen at all. */
function shareWith(onPick: () => void): (() => void) | undefined {
  if (!isWeb) return onPick;
  const canShare = "getDisplayMedia" in (navigator.mediaDevices ?? {});
  return canShare ? () => shareScreen({ sourceId: null, withSound: true }) : undefined;
}

/** Whose control goes with the call writes on, and so does whose control began it and rests meanwhile. */
function useFocusBesideCall(box: RefObject<HTMLElement | null>): void {
  const writeOn = use(WriteOn);
  useLayoutEffect(() => {
    const element = box.current;
    if (document.activeElement?.matches("body, :disabled")) writeOn();
    return () => {
      if (!element?.contains(document.activeElement)) return;
      // Nothing beside what fills the screen can have the focus.
      if (document.fullscreenElement)
        document.addEventListener("fullscreenchange", writeOn, { once: true });
      else writeOn();
    };
  }, [box, writeOn]);
}

interface Props {
  me: User;
  /** What a voice nebula has above and below it in the place of these. */
  head?: (props: TopProps) => ReactNode;
  controls?: (props: ControlsProps) => ReactNode;
}

const titleRow = (props: TopProps) => <TitleRow {...props} />;
const callControls = (props: ControlsProps) => <CallControls {...props} />;

/** The call that I am in. */
export function CallPanel({ me, head = titleRow, controls = callControls }: Props) {
  const box = useRef<HTMLElement>(null);
  const panel = usePanelView(box, me);
  useFocusBesideCall(box);
  const callId = useCalls(({ current }) => (isInCall(current) && current?.call?.id) || null);
  useLayoutEffect(() => followWatch(callId), [callId]);
  const endsSoon = useSoloSoon(useCalls(soloEnd));
  const [audioOpener, setAudioOpener] = useState<Element | null>(null);
  const [menu, setMenu] = useState<TileMenuTarget | null>(null);
  // It goes with the screen that it is about.
  if (menu && !menu.person && !panel.sharer) setMenu(null);
  const [dialog, setDialog] = useState<CallDialog | null>(null);
  const share = shareWith(() => setDialog("screen"));
  const drawTop = panel.view === "full" ? titleRow : head;
  const heard = panel.people.filter(({ id }) => id !== me.id && !panel.rung.includes(id));

  return (
    <Frame
      box={box}
      panel={panel}
      held={audioOpener !== null || menu !== null || dialog !== null || endsSoon}
    >
      <div className={styles.top}>
        {drawTop({ panel, onChangeVideo: () => setDialog("next video") })}
        <Notices />
      </div>
      <Scene panel={panel} onMenu={setMenu} />
      <div className={styles.bottom}>
        {controls({
          panel,
          audioOpen: audioOpener !== null,
          onAudio: (opener) => setAudioOpener(audioOpener ? null : opener),
          onShare: share,
          onOpen: setDialog,
        })}
        <PttLine />
      </div>
      {audioOpener && (
        <CallAudioPanel people={heard} opener={audioOpener} onClose={() => setAudioOpener(null)} />
      )}
      {menu && <TileViewMenu target={menu} panel={panel} onClose={() => setMenu(null)} />}
      {dialog && (
        <CallDialogs open={dialog} onShareScreen={share} onClose={() => setDialog(null)} />
      )}
    </Frame>
  );
}
