import { useAnswerTo } from "../../../foundation/answers/useAnswerTo";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CONSTELLATION_TYPES } from "../../basics/choices";
import { api } from "../../basics/client";
import { StarIcon } from "../../basics/icons";
import { useCards } from "../../basics/lists/lists";
import { knowingRequests } from "../../basics/ways/joining";
import styles from "./Adventure.module.css";
import { Chip, Chips } from "./Chips";
import { SuggestionCard } from "./SuggestionCard";
import type { Search } from "./useDirectory";

/** What to try beside one's own. */
export function Adventure({ onBrowse }: { onBrowse: (search: Partial<Search>) => void }) {
  const cards = useCards();
  // Whoever has joined or left one is offered others.
  const { answer } = useAnswerTo(
    { cardCount: cards.length },
    () => knowingRequests(api.discover(), ({ suggestions }) => suggestions),
    0,
  );
  const { tags = [], suggestions = [] } = answer ?? {};
  const fresh = suggestions.filter(
    ({ id, joined }) => !joined && !cards.some((card) => card.id === id),
  );
  return (
    <section className={styles.adventure}>
      <div className={styles.head}>
        <h2>
          <StarIcon size={18} />
          Adventure to new constellations
        </h2>
        <p>Find a crew by what you’re into.</p>
        <Button small look="quiet" onClick={() => onBrowse({})}>
          Browse the directory
        </Button>
      </div>
      <Chips label="Kinds">
        {CONSTELLATION_TYPES.filter(({ id }) => id !== "other").map(({ id, name }) => (
          <Chip key={id} onClick={() => onBrowse({ type: id })}>
            {name}
          </Chip>
        ))}
      </Chips>
      {tags.length > 0 && (
        <div className={styles.tags}>
          <span aria-hidden="true">Popular tags</span>
          <Chips label="Popular tags">
            {tags.map((tag) => (
              <Chip key={tag} onClick={() => onBrowse({ tag })}>
                <EmojiText text={`#${tag}`} />
              </Chip>
            ))}
          </Chips>
        </div>
      )}
      {fresh.length > 0 && (
        <ul className={styles.suggestions} aria-label="Suggestions">
          {fresh.map((entry) => (
            <li key={entry.id}>
              <SuggestionCard entry={entry} />
            </li>
          ))}
        </ul>
      )}
    </section>
  );
}
