/*
 * Offers the checkbox that decides whether sound goes with a shared screen, with words that fit
 * what the computer can capture. The hook asks for that support once and answers null until it
 * comes; the component takes support as a prop, so a caller can pass "browser" instead. Whether
 * the box is ticked lives with the parent.
 */
import { useEffect, useState } from "react";
import type { ScreenSoundSupport, ScreenSource } from "../../../bridge/records/ScreenSource";
import { whileWanted } from "../../foundation/answers/lateAnswers";
import { Checkbox } from "../../foundation/controls/Checkbox";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { isMac } from "../../foundation/platform";
import { screenSoundSupport } from "../basics/screenSoundSupport";
import styles from "./SoundChoice.module.css";
import { shortName } from "./sources";

/** Null until it is known. */
export function useSoundSupport(): ScreenSoundSupport | null {
  const [support, setSupport] = useState<ScreenSoundSupport | null>(null);
  // What `whileWanted` returns becomes the cleanup of the effect. The empty list keeps it to one
  // question per mount.
  useEffect(() => whileWanted(screenSoundSupport(), setSupport), []);
  return support;
}

type Support = ScreenSoundSupport | "browser";

/**
 * "none" would fall through to the words for "app", so `SoundChoice` has to return before it gets
 * here.
 */
function detailOf(support: Support, isWindow: boolean): string {
  if (support === "browser") return "Your browser will ask which sound to share.";
  if (support === "system")
    return "Everything your computer plays goes too, Nimbro calls included.";
  return isWindow
    ? "Only this app. Nimbro, music and everything else stay out."
    : "Everything your computer plays, except Nimbro (nobody hears themselves).";
}

interface Props {
  /** Null until it is known. */
  support: Support | null;
  picked: ScreenSource | null;
  on: boolean;
  onChange: (on: boolean) => void;
}

/** Whether the sound goes with the picture, and which that is. */
export function SoundChoice({ support, picked, on, onChange }: Props) {
  if (!support) return null;
  if (support === "none") {
    return (
      <p className={styles.none}>
        {isMac
          ? "Sound can go with your screen on macOS 14.2 or newer."
          : "This computer can't send sound with your screen."}
      </p>
    );
  }
  // Set only when the sound can be narrowed to the picked window. With "app" and a whole screen,
  // or nothing picked yet, it is null, so label and detail both speak of the whole computer.
  const app = support === "app" && picked?.kind === "window" ? picked : null;
  return (
    <Checkbox checked={on} onChange={onChange}>
      <span className={styles.words}>
        <EmojiText text={app ? `Include ${shortName(app.name)}'s sound` : "Include sound"} />{" "}
        <span className={styles.detail}>{detailOf(support, app !== null)}</span>
      </span>
    </Checkbox>
  );
}
