import { useEffect, useEffectEvent, useRef, useState } from "react";
import type { Gif, GifPage } from "../../../bridge/records/Gif";
import { nimbro } from "../../foundation/bridge";
import { whileWanted } from "../../foundation/lateAnswers";
import { answerOf } from "../../foundation/session";

const TYPING_PAUSE_MS = 350;

interface Found extends GifPage {
  state: "loading" | "ready" | "error";
  /** What they were found for. */
  query: string;
  problem?: string;
}

function withPage(gifs: Gif[], page: GifPage): GifPage {
  const known = new Set(gifs.map(({ id }) => id));
  return { gifs: [...gifs, ...page.gifs.filter(({ id }) => !known.has(id))], next: page.next };
}

/** The GIFs for these words, or what is trending. Until the first of them come, the last ones stay. */
export function useGifSearch(query: string) {
  const [found, setFound] = useState<Found>({ state: "loading", query, gifs: [], next: null });
  const dropLast = useRef(() => {});

  function load(query: string, offset: number): void {
    dropLast.current();
    dropLast.current = whileWanted(answerOf(nimbro.chat.gifs(query, offset)), (answer) => {
      if (answer?.ok) {
        setFound(({ gifs }) => ({
          state: "ready",
          query,
          ...withPage(offset === 0 ? [] : gifs, answer.data),
        }));
      } else if (offset === 0) {
        setFound((old) => ({ ...old, state: "error", problem: answer?.message }));
      }
    });
  }

  const search = useEffectEvent(() => {
    setFound((old) => ({ ...old, state: "loading" }));
    load(query, 0);
  });
  useEffect(() => {
    const timer = setTimeout(() => search(), query === "" ? 0 : TYPING_PAUSE_MS);
    return () => clearTimeout(timer);
  }, [query]);
  useEffect(() => () => dropLast.current(), []);

  /** Asks for the next page, once. One that fails is the end of the list. */
  function loadMore(): void {
    if (found.state !== "ready" || found.next === null) return;
    setFound({ ...found, next: null });
    load(found.query, found.next);
  }

  return { ...found, loadMore };
}
