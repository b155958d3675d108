import { useCallback, useRef } from "react";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { useCalls } from "../../../calls/basics/store";
import { WriteOn } from "../../../chat/basics/writeOn";
import { useLoaded } from "../../../foundation/useLoaded";
import { useConstellation, useHere } from "../../basics/here";
import { useMyVoice } from "../joinNebula";
import { Lobby } from "./Lobby";
import styles from "./VoiceStage.module.css";

const loadRoom = () => import("./VoiceRoom");

/** A voice nebula: who is in it, and for those who are, what they hear and see. Made anew for each. */
export function VoiceStage({ nebula }: { nebula: Nebula }) {
  const { constellationId } = useHere();
  const constellation = useConstellation(({ name }) => name);
  const isMine = useMyVoice(constellationId) === nebula.id;
  const hasRoom = useCalls(({ room }) => room !== null) && isMine;
  // Whoever looks in may be about to join.
  const { VoiceRoom } = useLoaded(loadRoom, true);
  const box = useRef<HTMLDivElement>(null);
  const goOn = useCallback(() => box.current?.focus(), []);
  return (
    // The keyboard goes on from here when the room comes or goes.
    <WriteOn value={goOn}>
      <div ref={box} tabIndex={-1} className={styles.stage}>
        <p className={styles.place} aria-live="polite">
          {constellation}
        </p>
        {hasRoom && VoiceRoom ? (
          <VoiceRoom nebula={nebula} />
        ) : (
          <Lobby nebula={nebula} isJoining={isMine} />
        )}
      </div>
    </WriteOn>
  );
}
