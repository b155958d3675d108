import { startTransition, useEffect, useState } from "react";
import { Button } from "../../../foundation/controls/Button";
import { EmptyPage, NoMatchLine } from "../../../foundation/scenes/EmptyPage";
import { useCards, useKnownLists } from "../../basics/lists/lists";
import { CardMenu } from "./CardMenu";
import styles from "./grids.module.css";
import { type MenuPress, MyConstellationCard } from "./MyConstellationCard";
import { useCardOrder } from "./useCardOrder";

/** As many as are in sight. The others follow, so many a frame: all at once would hold up the flight. */
const STEP = 9;

interface Props {
  /** Trimmed. */
  words: string;
  /** Then what shows is no whole list, and stays as it is. */
  isSearching: boolean;
  /** Absent while the directory shows. */
  onBrowse?: () => void;
}

export function MyConstellations({ words, isSearching, onBrowse }: Props) {
  const cards = useCards();
  const isKnown = useKnownLists((known) => known.cards);
  const { shown, propsOf } = useCardOrder(cards);
  const [menu, setMenu] = useState<MenuPress | null>(null);
  const [openedAt] = useState(Date.now);
  const found = shown.filter(({ name }) => name.toLowerCase().includes(words.toLowerCase()));
  const [drawn, setDrawn] = useState(STEP);
  const chosen = found.find(({ id }) => id === menu?.id);

  useEffect(() => {
    if (drawn >= found.length) return;
    const frame = requestAnimationFrame(() => startTransition(() => setDrawn(drawn + STEP)));
    return () => cancelAnimationFrame(frame);
  }, [drawn, found.length]);

  if (found.length === 0) {
    if (words) return <NoMatchLine text={`None of yours match “${words}”.`} />;
    return isKnown && !isSearching ? <None onBrowse={onBrowse} /> : null;
  }
  return (
    <>
      <ul className={styles.grid} aria-label="Your constellations">
        {found.slice(0, drawn).map((card) => (
          <li key={card.id} className={styles.own} {...(!isSearching && propsOf(card.id))}>
            <MyConstellationCard card={card} openedAt={openedAt} onMenu={setMenu} />
          </li>
        ))}
      </ul>
      {menu && chosen && <CardMenu card={chosen} at={menu.at} onClose={() => setMenu(null)} />}
    </>
  );
}

const None = ({ onBrowse }: Pick<Props, "onBrowse">) => (
  <EmptyPage
    title="No constellations yet"
    text="Make one for your crew, join one with a friend’s invite, or find a public one to join."
    action={
      onBrowse && (
        <Button look="quiet" onClick={onBrowse}>
          Browse public constellations
        </Button>
      )
    }
  />
);
