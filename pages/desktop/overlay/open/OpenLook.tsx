import type { OverlaySettings, OverlayState } from "../../../../bridge/records/Overlay";
import { nimbro } from "../../../foundation/bridge";
import { useLayer } from "../../../foundation/layers/useLayer";
import { useOverlay } from "../basics/overlay";
import { useChats, useSelected } from "../state/chats";
import { Toasts } from "../toasts/Toasts";
import { ChatColumn } from "./ChatColumn";
import { ChatList } from "./ChatList";
import styles from "./OpenLook.module.css";
import { TopBar } from "./TopBar";
import { VoiceColumn } from "./VoiceColumn";

interface Props {
  settings: OverlaySettings;
  state: OverlayState;
}

/** It has the mouse and the keyboard. A press beside its panels gives them back to the game. */
export function OpenLook({ settings, state }: Props) {
  const ref = useLayer({ onClose: nimbro.overlay.close, modal: true, holdsFocus: true });
  const voice = useOverlay(({ voice }) => voice);
  const { chatId } = useSelected();
  const chat = useChats((chats) => chats.find(({ id }) => id === chatId));
  const { openKey, pinnedChat } = settings;

  return (
    <main className={`dialog-backdrop ${styles.backdrop}`}>
      <div ref={ref} className={styles.panels}>
        <TopBar openKey={openKey} state={state} />
        <div className={styles.toasts}>
          <Toasts openKey={openKey} open />
        </div>
        <VoiceColumn voice={voice} game={state.game} />
        <ChatColumn chat={chat} isPinned={chat !== undefined && chat.id === pinnedChat} />
        <ChatList selected={chatId} />
      </div>
    </main>
  );
}
