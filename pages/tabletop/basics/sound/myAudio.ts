// How loud I hear the music of a table. It belongs to this computer, whatever the campaign.
import { create } from "zustand";
import { isNumberIn, isRecord } from "../../../../bridge/checks";
import { readStored, writeStored } from "../../../foundation/storage";
import { within } from "../../rules/arithmetic";

const STORAGE_KEY = "nimbro.campfire.audio";
const USUAL_VOLUME = 0.8;

export interface MyAudio {
  /** From 0 to 1. */
  volume: number;
  muted: boolean;
}

function cleanMyAudio(stored: unknown): MyAudio {
  const { volume, muted } = isRecord(stored) ? stored : {};
  const isKnown = isNumberIn(volume, -Infinity, Infinity);
  return { volume: isKnown ? within(0, volume, 1) : USUAL_VOLUME, muted: muted === true };
}

const useStored = create<MyAudio>(() => cleanMyAudio(readStored(STORAGE_KEY)));

function setMine(mine: MyAudio): void {
  writeStored(STORAGE_KEY, mine);
  useStored.setState(mine, true);
}

export const useMyAudio = () => [useStored(), setMine] as const;
