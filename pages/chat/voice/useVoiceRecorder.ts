import { useEffect, useRef, useState } from "react";
import { useStore } from "zustand";
import type { Recording } from "../basics/unsentRecordings";
import { createRecorder } from "./recorder";

/**
 * While it records, the component that uses it is drawn twenty times a second: keep that one small.
 * The three actions stay the same functions, and a recording ends with the component.
 */
export function useVoiceRecorder(
  onDone: (recording: Recording) => void,
  onError: (message: string) => void,
) {
  const newest = useRef({ onDone, onError });
  useEffect(() => {
    newest.current = { onDone, onError };
  });
  const [{ store, start, finish, cancel }] = useState(() =>
    createRecorder({
      onDone: (recording) => newest.current.onDone(recording),
      onError: (message) => newest.current.onError(message),
    }),
  );
  useEffect(() => cancel, [cancel]);

  return { ...useStore(store), start, finish, cancel };
}

export type VoiceRecorder = ReturnType<typeof useVoiceRecorder>;
