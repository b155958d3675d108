import { useEffect, useState } from "react";
import { createStore, useStore } from "zustand";
import type { Gif, GifPage } from "../../../bridge/records/Gif";
import { whileWanted } from "../../foundation/answers/lateAnswers";
import { answerOf } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";

const TYPING_PAUSE_MS = 350;

interface Found extends GifPage {
  state: "loading" | "ready" | "error";
  /** What they were found for. */
  query: string;
  problem?: string;
}

/** Trends shift between pages, so some come again. */
function withPage(gifs: Gif[], page: GifPage): GifPage {
  const byId = new Map([...gifs, ...page.gifs].map((gif) => [gif.id, gif]));
  return { gifs: [...byId.values()], next: page.next };
}

/** Outside React: a scroll can come before the newest search is drawn, and must not undo it. */
function createSearch() {
  const store = createStore<Found>(() => ({ state: "loading", query: "", gifs: [], next: null }));
  let dropLast = () => {};

  function load(query: string, offset: number): void {
    dropLast();
    dropLast = whileWanted(answerOf(nimbro.chat.gifs(query, offset)), (answer) => {
      if (answer?.ok) {
        const before = offset === 0 ? [] : store.getState().gifs;
        store.setState({ state: "ready", query, ...withPage(before, answer.data) });
      } else if (offset === 0) {
        store.setState({ state: "error", problem: answer?.message });
      }
    });
  }

  return {
    store,
    search(query: string): void {
      store.setState({ state: "loading" });
      load(query, 0);
    },
    /** Asks for the next page, once. One that fails is the end of the list. */
    loadMore(): void {
      const { state, query, next } = store.getState();
      if (state !== "ready" || next === null) return;
      store.setState({ next: null });
      load(query, next);
    },
    stop: () => dropLast(),
  };
}

/** The GIFs for these words, or what is trending. Until the first of them come, the last ones stay. */
export function useGifSearch(query: string) {
  const [{ store, search, loadMore, stop }] = useState(createSearch);
  useEffect(() => {
    const timer = setTimeout(search, query === "" ? 0 : TYPING_PAUSE_MS, query);
    return () => clearTimeout(timer);
  }, [query, search]);
  useEffect(() => stop, [stop]);
  return { ...useStore(store), loadMore };
}
