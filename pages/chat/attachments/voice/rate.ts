// The speed of voice messages: one choice for all of them, remembered on this computer.
import { create } from "zustand";
import { readStored, writeStored } from "../../../foundation/storage";

const STORAGE_KEY = "nimbro.voiceRate";
const VOICE_RATES = [1, 1.5, 2] as const;

export type VoiceRate = (typeof VOICE_RATES)[number];

export const useVoiceRate = create<VoiceRate>(() => {
  const stored = readStored(STORAGE_KEY);
  return VOICE_RATES.find((rate) => rate === stored) ?? 1;
});

export const voiceRate = () => useVoiceRate.getState();

export function setVoiceRate(rate: VoiceRate): void {
  writeStored(STORAGE_KEY, rate);
  useVoiceRate.setState(rate, true);
}

export const rateAfter = (rate: VoiceRate): VoiceRate =>
  VOICE_RATES[VOICE_RATES.indexOf(rate) + 1] ?? 1;
