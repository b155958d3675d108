import { memo, useEffect } from "react";
import { useVoiceRecorder } from "../../voice/useVoiceRecorder";
import { useComposer } from "../context";
import { EmojiButton } from "../text/EmojiButton";
import { TextField } from "../text/TextField";
import { MicButton } from "../voice/MicButton";
import { RecordingRow } from "../voice/RecordingRow";
import { useMicGesture } from "../voice/useMicGesture";
import styles from "./Controls.module.css";
import { GifButton } from "./GifButton";
import { LaterButton } from "./LaterButton";
import { PlusButton } from "./PlusButton";
import { SendButton } from "./SendButton";

/** The bottom row of the box: for typing, or for a recording while one runs. */
export function Controls() {
  const { chat, recordings } = useComposer();
  const recorder = useVoiceRecorder(recordings.sendVoice, chat.showNotice);
  const gesture = useMicGesture(recorder);
  const isRecording = recorder.state !== "idle";

  // After a recording, typing goes on.
  useEffect(() => (isRecording ? chat.focusComposer : undefined), [chat, isRecording]);

  return (
    <div className={styles.controls}>
      {isRecording && <RecordingRow recorder={recorder} slide={gesture.slide} />}
      <TextControls hidden={isRecording} />
      <MicButton isRecording={isRecording} {...gesture} />
      {!isRecording && <SendButton />}
    </div>
  );
}

/** A recording hides them and no more: the text keeps its cursor and its undo history. */
const TextControls = memo(function TextControls({ hidden }: { hidden: boolean }) {
  return (
    <div className={styles.typing} hidden={hidden}>
      <PlusButton />
      <TextField />
      <LaterButton />
      <GifButton />
      <EmojiButton />
    </div>
  );
});
