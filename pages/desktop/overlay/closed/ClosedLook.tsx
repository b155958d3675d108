import type { CSSProperties } from "react";
import type { OverlaySettings, OverlayState } from "../../../../bridge/records/Overlay";
import { Firefly } from "../../../foundation/brand/Firefly";
import { useOverlay } from "../basics/overlay";
import { Keys } from "../Keys";
import { Toasts } from "../toasts/Toasts";
import { isTalking } from "../VoiceFace";
import styles from "./ClosedLook.module.css";
import { MutedPill } from "./MutedPill";
import { PinnedChat } from "./PinnedChat";
import { VoicePanel } from "./VoicePanel";

interface Props {
  settings: OverlaySettings;
  state: OverlayState;
}

/** Over the game, while the game has the mouse and the keyboard. */
export function ClosedLook({ settings, state }: Props) {
  const voice = useOverlay(({ voice }) => voice);
  const hints = useOverlay(({ hints }) => hints);
  const { corner, opacity, openKey, muteKey, pinnedChat } = settings;
  const talking = voice?.people.filter(isTalking) ?? [];

  return (
    <main
      className={styles.look}
      data-corner={corner}
      style={{ "--opacity": opacity / 100 } as CSSProperties}
    >
      <div className={styles.corner}>
        {voice && <VoicePanel voice={voice} look={settings.voice} />}
        {voice?.connected && !voice.micOn && <MutedPill muteKey={muteKey} />}
        {pinnedChat && <PinnedChat chatId={pinnedChat} />}
      </div>
      <div className={styles.toasts}>
        <Toasts openKey={openKey} />
      </div>
      {hints && (
        <p className={styles.hint}>
          <Firefly width={24} />
          <span>
            {state.preview ? "This is the Nimbro overlay." : "Nimbro overlay is on."} Press{" "}
            <Keys keys={openKey} /> to open it
          </span>
        </p>
      )}
      <p className={styles.talking} aria-live="polite">
        {talking.map(({ displayName }) => displayName).join(", ")}
      </p>
    </main>
  );
}
