import { useEffect } from "react";
import type { AppEvent } from "../../../../bridge/records/AppEvent";
import { serverCopy } from "../../answers/serverCopy";
import { perSession, sessionStore } from "../../answers/session";
import { nimbro } from "../../bridge";
import { type EmojiSet, emojiApi } from "./api";
import { emojiNamesIn } from "./inText";

const PER_MESSAGE_MAX = 30;
const CHANGES = new Set(["emoji:changed", "constellations:changed", "constellation:removed"]);

const useStore = sessionStore(() => ({ sets: [] as EmojiSet[], isAskedFor: false }));

const { load } = serverCopy(useStore, {
  ask: emojiApi.mine,
  take: (old, { sets }) => ({ ...old, sets }),
  onAnswer(answer) {
    // Whoever needs them next asks again.
    if (!answer.ok) useStore.setState({ isAskedFor: false });
  },
});

const outdatesSets = (event: AppEvent) =>
  event.type === "connection" ? event.connected : CHANGES.has(event.type);

const follow = perSession((ended) => {
  const stop = nimbro.onEvent((event) => {
    if (outdatesSets(event)) void load();
  });
  ended.addEventListener("abort", stop);
});

function askOnce(): void {
  if (useStore.getState().isAskedFor) return;
  useStore.setState({ isAskedFor: true });
  follow();
  void load();
}

/** The emoji and stickers of the user's constellations, loaded when they are first asked for. */
export function useEmojiSets(): EmojiSet[] {
  useEffect(askOnce, []);
  return useStore(({ sets }) => sets);
}

/** All of the given constellation's pictures, first; of the others, those allowed outside. */
export function usableSets(all: EmojiSet[], constellationId?: string | null): EmojiSet[] {
  const isHere = (set: EmojiSet) => set.constellation.id === constellationId;
  const fromElsewhere = all
    .filter((set) => !isHere(set))
    .map((set) => ({
      ...set,
      emoji: set.emoji.filter(({ outside }) => outside),
      stickers: set.stickers.filter(({ outside }) => outside),
    }));
  return [...all.filter(isHere), ...fromElsewhere].filter(
    ({ emoji, stickers }) => emoji.length + stickers.length > 0,
  );
}

/** The ids that go with a message. Of two emoji with one name, the nearer is meant. */
export function emojiIdsFor(text: string, constellationId?: string | null): string[] {
  const usable = usableSets(useStore.getState().sets, constellationId).flatMap((set) => set.emoji);
  return emojiNamesIn(text)
    .flatMap((name) => usable.find((emoji) => emoji.name === name)?.id ?? [])
    .slice(0, PER_MESSAGE_MAX);
}
