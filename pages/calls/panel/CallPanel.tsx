import { type RefObject, use, useLayoutEffect, useRef, useState } from "react";
import type { User } from "../../../bridge/records/User";
import { WriteOn } from "../../chat/basics/writeOn";
import { useCallPrefs } from "../../foundation/devices/callPrefs";
import { CallAudioPanel } from "../audio/CallAudioPanel";
import { addPeople } from "../basics/callState";
import { isMicOn } from "../basics/rules";
import { useCalls } from "../basics/store";
import { AddToCall } from "../people/AddToCall";
import { Controls } from "./Controls";
import { Frame } from "./Frame";
import styles from "./Frame.module.css";
import { Notices } from "./Notices";
import { PttNote } from "./PttNote";
import { soloEnd, useSoloSoon } from "./solo";
import { Tiles } from "./Tiles";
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

function AddPeople({ onClose }: { onClose: () => void }) {
  const call = useCalls(({ current }) => current?.call);
  const chat = useCalls(({ current }) => current?.chat);
  return call && chat ? (
    <AddToCall call={call} chat={chat} onAdd={addPeople} onClose={onClose} />
  ) : null;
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
  const endsSoon = useSoloSoon(useCalls(soloEnd));
  const [audioOpener, setAudioOpener] = useState<Element | null>(null);
  const [menu, setMenu] = useState<TileMenuTarget | null>(null);
  const [adding, setAdding] = useState(false);
  const heard = view.people.filter(({ id }) => id !== me.id && !view.rung.includes(id));

  return (
    <Frame
      panel={panel}
      layout={view.layout}
      view={view.view}
      held={audioOpener !== null || menu !== null || adding || endsSoon}
    >
      <div className={styles.top}>
        <TitleRow view={view} />
        <Notices />
      </div>
      <Tiles view={view} onMenu={setMenu} />
      <div className={styles.bottom}>
        <Controls
          audioOpen={audioOpener !== null}
          onAudio={(opener) => setAudioOpener(audioOpener ? null : opener)}
          onAdd={() => setAdding(true)}
        />
        <PttLine />
      </div>
      {audioOpener && (
        <CallAudioPanel people={heard} opener={audioOpener} onClose={() => setAudioOpener(null)} />
      )}
      {menu && <TileViewMenu target={menu} view={view} onClose={() => setMenu(null)} />}
      {adding && <AddPeople onClose={() => setAdding(false)} />}
    </Frame>
  );
}
