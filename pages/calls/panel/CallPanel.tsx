import { useRef, useState } from "react";
import type { User } from "../../../bridge/records/User";
import { useCallPrefs } from "../../foundation/devices/callPrefs";
import { CallAudioPanel } from "../audio/CallAudioPanel";
import { addPeople } from "../basics/callState";
import { useCalls } from "../basics/store";
import { AddToCall } from "../people/AddToCall";
import { Controls } from "./Controls";
import { Frame } from "./Frame";
import styles from "./Frame.module.css";
import { menuItemsFor } from "./menuItems";
import { Notices } from "./Notices";
import { PttNote } from "./PttNote";
import { soloEnd, useSoloSoon } from "./solo";
import { Tiles } from "./Tiles";
import { type TileMenuTarget, TileViewMenu } from "./TileViewMenu";
import { TitleRow } from "./TitleRow";
import { usePanelView } from "./usePanelView";

/** It keeps its room from the start: the room connects only after the panel shows. */
function PttLine() {
  const isSetUp = useCallPrefs(({ inputMode }) => inputMode === "ptt");
  const ptt = useCalls(({ room, ptt }) => (room?.state === "connected" ? ptt : null));
  const talking = useCalls(({ room }) => room?.localParticipant.isMicrophoneEnabled ?? false);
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

/** The call that I am in. */
export function CallPanel({ me }: { me: User }) {
  const panel = useRef<HTMLElement>(null);
  const view = usePanelView(panel, me);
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
      {menu && (
        <TileViewMenu
          target={menu}
          items={menuItemsFor(useCalls.getState(), menu.person, view)}
          onClose={() => setMenu(null)}
        />
      )}
      {adding && <AddPeople onClose={() => setAdding(false)} />}
    </Frame>
  );
}
