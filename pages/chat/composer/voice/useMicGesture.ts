// The mic button's two ways: hold it and let go, or click it and click again.
import { type MouseEvent, type PointerEvent, useRef, useState } from "react";
import type { VoiceRecorder } from "../../voice/useVoiceRecorder";

/** A press that lasts this long is a hold, and sends when it ends. */
const HOLD_MS = 400;
export const CANCEL_SLIDE = 90;

export type MicGesture = ReturnType<typeof useMicGesture>;

interface Hold {
  x: number;
  since: number;
  slide: number;
}

export function useMicGesture(
  recorder: Pick<VoiceRecorder, "state" | "start" | "finish" | "cancel">,
) {
  const [hold, setHold] = useState<Hold | null>(null);
  const releaseSends = useRef(false);
  const isRecording = recorder.state !== "idle";

  function onPointerUp(): void {
    const wasHeld = hold !== null && Date.now() - hold.since >= HOLD_MS;
    if (isRecording && (releaseSends.current || wasHeld)) recorder.finish();
    releaseSends.current = false;
    setHold(null);
  }

  return {
    /** How far to the left the held button is drawn; null while it isn't held. */
    slide: isRecording && hold ? hold.slide : null,

    handlers: {
      onPointerUp,

      onPointerDown({ button, clientX, currentTarget, pointerId }: PointerEvent): void {
        if (button !== 0) return;
        releaseSends.current = isRecording;
        if (isRecording) return;
        currentTarget.setPointerCapture(pointerId);
        setHold({ x: clientX, since: Date.now(), slide: 0 });
        recorder.start();
      },

      onPointerMove({ clientX }: PointerEvent): void {
        if (!hold) return;
        const slide = Math.max(0, hold.x - clientX);
        setHold(slide < CANCEL_SLIDE ? { ...hold, slide } : null);
        if (slide >= CANCEL_SLIDE) recorder.cancel();
      },

      onPointerCancel(): void {
        releaseSends.current = false;
        onPointerUp();
      },

      onClick({ detail }: MouseEvent): void {
        const byPointer = detail > 0;
        if (byPointer) return;
        if (isRecording) recorder.finish();
        else recorder.start();
      },
    },
  };
}
