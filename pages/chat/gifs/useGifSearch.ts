import { useRef } from "react";
import type { GifPage } from "../../../bridge/records/Gif";
import { answerOf } from "../../foundation/answers/session";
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
  const { change, ...search } = useAnswerTo(query, ask, pauseMs);
  const { answer, isAsking } = search;
  /** The list whose next page was asked for. One that fails is the end of the list. */
  const continued = useRef<GifPage>(null);

  async function loadMore(): Promise<void> {
    if (isAsking || !answer || answer.next === null || continued.current === answer) return;
    continued.current = answer;
    const page = await answerOf(nimbro.chat.gifs(query, answer.next));
    if (page?.ok) change((now) => (now === answer ? withPage(now, page.data) : now));
  }

  return { ...search, loadMore };
}
