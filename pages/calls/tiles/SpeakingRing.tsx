import { useRef } from "react";
import { usePulse } from "../../foundation/motion/usePulse";
import { isMuted, isSpeaking } from "../basics/rules";
import { useCalls } from "../basics/store";
import styles from "./SpeakingRing.module.css";

/**
 * Around whoever speaks. It beats while the others can hear it. Always there, as a layer of its own:
 * it would cost most of the work for a change of speaker to make one.
 */
export function SpeakingRing({ id }: { id: string }) {
  const speaking = useCalls((calls) => isSpeaking(calls, id));
  const muted = useCalls((calls) => isMuted(calls, id));
  return <Ring speaking={speaking} heard={!muted} />;
}

export function Ring({ speaking, heard }: { speaking: boolean; heard: boolean }) {
  const ref = useRef<HTMLSpanElement>(null);
  const isOn = speaking && heard;
  usePulse(ref, { isOn, beatMs: 1600, low: 0.5 });
  return <span ref={ref} className={styles.ring} data-speaking={speaking} data-talking={isOn} />;
}
