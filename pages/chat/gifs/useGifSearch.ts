import { useRef } from "react";
import type { GifPage } from "../../../bridge/records/Gif";
import { useAnswerTo } from "../../foundation/answers/useAnswerTo";
import { nimbro } from "../../foundation/bridge";

const TYPING_PAUSE_MS = 350;

/** Trends shift between pages, so some come again. */
function withPage({ gifs }: GifPage, page: GifPage): GifPage {
  const byId = new Map([...gifs, ...page.gifs].map((gif) => [gif.id, gif]));
  return { gifs: [...byId.values()], next: page.next };
}

const ask = (query: string) => nimbro.chat.gifs(query, 0);

/** The GIFs for these words, or what is trending. Until the first of them come, the last ones stay. */
export function useGifSearch(query: string) {
  const pauseMs = query === "" ? 0 : TYPING_PAUSE_MS;
  const { addPage, ...search } = useAnswerTo(query, ask, pauseMs);
  const { answer, answerTo } = search;
  /** The list whose next page was asked for. One that fails is the end of the list. */
  const continued = useRef<GifPage>(null);

  function loadMore(): void {
    if (answerTo !== query || !answer || answer.next === null) return;
    if (continued.current === answer) return;
    continued.current = answer;
    void addPage(nimbro.chat.gifs(query, answer.next), withPage);
  }

  return { ...search, loadMore };
}
