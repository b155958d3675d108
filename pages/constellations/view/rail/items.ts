// What the strip lists: constellations by themselves, and folders of several.
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import type { Folder } from "../../../../bridge/records/constellations/Folder";

type Cards = readonly ConstellationCard[];

export interface RailItem {
  /** Of the folder, or of its only constellation. */
  id: string;
  folder: Folder | null;
  cards: Cards;
}

export type Rail = readonly RailItem[];

export interface Target {
  /** Of an item, or of a constellation in a folder. */
  id: string;
  place: "before" | "after" | "onto";
}

const alone = (card: ConstellationCard): RailItem => ({ id: card.id, folder: null, cards: [card] });

/** A folder with fewer than two falls apart where it stands. */
const withoutRemains = (rail: Rail): Rail =>
  rail.flatMap((item) => (item.cards.length > 1 ? item : item.cards.map(alone)));

/** A folder stands where the first of its constellations does. One that is in two belongs to the last. */
export function railOf(cards: Cards, folders: readonly Folder[]): Rail {
  const cardOf = new Map(cards.map((card) => [card.id, card]));
  const folderOf = new Map(folders.flatMap((folder) => folder.ids.map((id) => [id, folder])));
  const placed = new Set<Folder>();
  const rail = cards.flatMap((card): RailItem | [] => {
    const folder = folderOf.get(card.id);
    if (!folder) return alone(card);
    if (placed.has(folder)) return [];
    placed.add(folder);
    const ids = new Set(folder.ids.filter((id) => folderOf.get(id) === folder));
    return { id: folder.id, folder, cards: [...ids].flatMap((id) => cardOf.get(id) ?? []) };
  });
  return withoutRemains(rail);
}

export const orderOf = (rail: Rail): string[] =>
  rail.flatMap(({ cards }) => cards.map(({ id }) => id));

export const foldersOf = (rail: Rail): Folder[] =>
  rail.flatMap(({ folder, cards }) =>
    folder ? { ...folder, ids: cards.map(({ id }) => id) } : [],
  );

/** The one that holds this constellation, if any does. */
export const folderWith = (rail: Rail, cardId: string): RailItem | undefined =>
  rail.find(({ folder, cards }) => folder && cards.some(({ id }) => id === cardId));

/** A constellation can be put into any other item: two by themselves then make a folder. */
export const canGather = (rail: Rail, movedId: string, id: string): boolean =>
  !rail.some((item) => item.folder && item.id === movedId) &&
  rail.some((item) => item.id === id && !item.cards.some((card) => card.id === movedId));

function putBeside<Item extends { id: string }>(
  list: readonly Item[],
  { id, place }: Target,
  added: readonly Item[],
): Item[] {
  const at = list.findIndex((each) => each.id === id);
  return list.toSpliced(place === "after" ? at + 1 : at, 0, ...added);
}

/** Takes an item, or a constellation out of its folder, and puts it elsewhere. */
export function moveTo(rail: Rail, movedId: string, target: Target, newFolder: () => Folder): Rail {
  const item = rail.find(({ id }) => id === movedId);
  const card = folderWith(rail, movedId)?.cards.find(({ id }) => id === movedId);
  const moved = item ?? (card && alone(card));
  if (!moved || target.id === movedId) return rail;

  const rest = rail
    .filter((each) => each !== item)
    .map((each) => ({ ...each, cards: each.cards.filter(({ id }) => id !== movedId) }));
  const host = folderWith(rest, target.id);
  const change = (id: string, changed: (old: RailItem) => RailItem) =>
    withoutRemains(rest.map((each) => (each.id === id ? changed(each) : each)));

  if (target.place === "onto")
    return change(target.id, (old) => {
      const folder = old.folder ?? newFolder();
      return { id: folder.id, folder, cards: [...old.cards, ...moved.cards] };
    });
  if (host)
    return change(host.id, (old) => ({
      ...old,
      cards: putBeside(old.cards, target, moved.cards),
    }));
  return withoutRemains(putBeside(rest, target, [moved]));
}

/** Where the arrows lead: past its neighbours, out of its folder, or together with what is above it. */
export function stepFrom(rail: Rail, id: string, key: string): Target | undefined {
  const folder = folderWith(rail, id);
  const beside: readonly { id: string }[] = folder?.cards ?? rail;
  const at = beside.findIndex((each) => each.id === id);
  const [above, below] = [beside[at - 1], beside[at + 1]];
  if (key === "ArrowUp" && above) return { id: above.id, place: "before" };
  if (key === "ArrowDown" && below) return { id: below.id, place: "after" };
  if (key === "ArrowLeft" && folder) return { id: folder.id, place: "after" };
  if (key === "ArrowRight" && !folder && above && canGather(rail, id, above.id))
    return { id: above.id, place: "onto" };
}
