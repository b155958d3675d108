import { useEffect, useMemo, useState } from "react";
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import type { Folder } from "../../../../bridge/records/constellations/Folder";
import { prefersLessMotion } from "../../../foundation/motion/lessMotion";
import { FOLDER_COLORS } from "../../basics/colors";
import { saveOrder } from "../../basics/lists/cardChanges";
import { changeFolders } from "../../basics/lists/folders";
import { useCards, useFolders, useKnownLists } from "../../basics/lists/lists";
import { foldersOf, folderWith, moveTo, orderOf, type Rail, railOf, type Target } from "./items";

const SWIRL_MS = 1400;
const CALM_MS = 300;

/** A constellation that has just gone into a folder, or come out of one. */
interface Passage {
  card: ConstellationCard;
  /** Null for out. */
  folderId: string | null;
}

const newFolder = (): Folder => ({
  id: `f${Date.now().toString(36)}${Math.random().toString(36).slice(2, 6).padEnd(4, "0")}`,
  name: "",
  color: FOLDER_COLORS[0],
  ids: [],
  open: false,
});

/** What the strip lists, and how it is put in order: at once, then on every computer. */
export function useRail() {
  const cards = useCards();
  const folders = useFolders();
  const mayGather = useKnownLists((known) => known.folders);
  const rail = useMemo(() => railOf(cards, folders), [cards, folders]);
  const [passage, setPassage] = useState<Passage | null>(null);

  useEffect(() => {
    if (!passage) return;
    const timer = setTimeout(setPassage, prefersLessMotion() ? CALM_MS : SWIRL_MS, null);
    return () => clearTimeout(timer);
  }, [passage]);

  /** Gives back what the strip lists then. */
  function move(id: string, target: Target): Rail {
    const next = moveTo(rail, id, target, newFolder);
    if (next === rail) return rail;
    void saveOrder(orderOf(next));
    void changeFolders(() => foldersOf(next));
    const card = cards.find((each) => each.id === id);
    const folderId = folderWith(next, id)?.id ?? null;
    const hasLeft = !folderId && folderWith(rail, id);
    if (card && (hasLeft || target.place === "onto")) setPassage({ card, folderId });
    return next;
  }

  /** Until folders are known, nothing can be put into one. */
  return { rail, move, passage, mayGather };
}
