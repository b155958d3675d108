/*
 * Takes the words typed, passes them to useGifSearch and shows what comes back: a problem, a grid,
 * a skeleton or a notice that nothing matched. Scrolling near the end asks the hook for the next
 * page.
 */
import { type UIEvent, useState } from "react";
import type { Gif } from "../../../bridge/records/Gif";
import { SearchField } from "../../foundation/controls/SearchField";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { GifGrid, GifGridSkeleton } from "./GifGrid";
import styles from "./GifSearch.module.css";
import { useGifSearch } from "./useGifSearch";

const QUERY_MAX = 50;
const AHEAD_PX = 200;

export function GifSearch({ onPick }: { onPick: (gif: Gif) => void }) {
  const [query, setQuery] = useState("");
  const found = useGifSearch(query);
  const words = query.trim();

  function onScroll({ currentTarget: grid }: UIEvent): void {
    // With 1000 px of content, 500 scrolled away and 350 in view, 150 are left, which is under 200
    // and loads more. Scroll events come in bursts; loadMore ignores repeats for the same list.
    const below = grid.scrollHeight - grid.scrollTop - grid.clientHeight;
    if (below < AHEAD_PX) found.loadMore();
  }

  // The order matters. GIFs of the former words stay up while new ones are on their way, so the
  // skeleton appears just when there are none to keep. The last notice quotes the words that were
  // asked, not those in the field by now.
  function results() {
    const { asked, answer, answerTo, problem } = found;
    if (problem !== null) return <Notice text={problem} />;
    if (answer?.gifs.length) return <GifGrid gifs={answer.gifs} onPick={onPick} />;
    if (asked !== answerTo) return <GifGridSkeleton />;
    return <Notice text={`No GIFs for “${asked?.trim()}”. Try another word.`} />;
  }

  return (
    <div className={styles.search}>
      <SearchField
        data-autofocus
        clearable
        aria-label="Search GIFs"
        placeholder="Search GIPHY"
        maxLength={QUERY_MAX}
        value={query}
        onChange={setQuery}
      />
      <h3 className={styles.heading}>{words ? "Results" : "Trending"}</h3>
      {/* Other words begin at the top. */}
      <div key={found.answerTo} className={styles.scroller} onScroll={onScroll}>
        {results()}
      </div>
      <p className={styles.credit}>
        Powered by <strong>GIPHY</strong>
      </p>
    </div>
  );
}

const Notice = ({ text }: { text: string }) => (
  <p role="status" className={styles.notice}>
    <EmojiText text={text} />
  </p>
);
