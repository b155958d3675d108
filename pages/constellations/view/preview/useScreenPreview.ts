/*
 * Asks the server for a pass, then loads the video code and feeds its pictures into state as
 * phases. One abort signal per effect run ends the look and silences whatever still arrives.
 */
import type { RemoteVideoTrack } from "livekit-client";
import { useEffect, useState } from "react";
import { answerOf } from "../../../foundation/answers/session";
import { api } from "../../basics/client";

const NOT_SHOWN = "Can't show a preview right now.";

export type Preview =
  | { phase: "connecting" | "ended" }
  | { phase: "playing"; picture: RemoteVideoTrack }
  | { phase: "problem"; problem: string };

/**
 * A step sees the last phase; a plain Preview replaces it.
 */
type Step = (last: Preview) => Preview;

/**
 * Only a playing look turns to "ended"; one that has ended already keeps its object.
 */
const ended: Step = (last) => (last.phase === "playing" ? { phase: "ended" } : last);

async function look(
  [constellationId, nebulaId]: readonly [string, string],
  sharerId: string,
  left: AbortSignal,
  show: (next: Preview | Step) => void,
): Promise<void> {
  // The card may close during the wait, so the signal is checked before anything is loaded.
  const answer = await answerOf(api.voicePreview(constellationId, nebulaId));
  if (!answer || left.aborted) return;
  if (!answer.ok) return show({ phase: "problem", problem: answer.message || NOT_SHOWN });
  // Covers the import too: code that fails to load reads as a preview that can't be shown.
  try {
    const { previewScreen } = await import("../../../calls/basics/media/screen/previewScreen");
    await previewScreen(answer.data, sharerId, left, (picture) =>
      show(picture ? { phase: "playing", picture } : { phase: "ended" }),
    );
    show(ended);
  } catch {
    show({ phase: "problem", problem: NOT_SHOWN });
  }
}

/** What somebody shares in a voice nebula, for as long as the server lets me look. */
export function useScreenPreview(
  constellationId: string,
  nebulaId: string,
  sharerId: string,
): Preview {
  const [preview, setPreview] = useState<Preview>({ phase: "connecting" });
  useEffect(() => {
    const left = new AbortController();
    // The signal aborts when an id changes or the card goes, so an old look can't overwrite a
    // newer one.
    void look([constellationId, nebulaId], sharerId, left.signal, (next) => {
      if (!left.signal.aborted) setPreview(next);
    });
    return () => left.abort();
  }, [constellationId, nebulaId, sharerId]);
  return preview;
}
