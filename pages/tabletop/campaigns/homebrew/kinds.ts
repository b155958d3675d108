// What there is to make up: its kinds, what a new one of each begins with, and its line in the list.
import type {
  HomebrewData,
  HomebrewEntry,
  HomebrewKind,
} from "../../../../bridge/records/tabletop/Homebrew";
import { amountOf, wordsOf } from "./data";

export const HOMEBREW_KINDS: readonly { id: HomebrewKind; label: string }[] = [
  { id: "item", label: "Items" },
  { id: "spell", label: "Spells" },
  { id: "monster", label: "Monsters" },
  { id: "species", label: "Species" },
  { id: "subclass", label: "Subclasses" },
  { id: "background", label: "Backgrounds" },
  { id: "feat", label: "Feats" },
];

const BLANK: Record<HomebrewKind, HomebrewData> = {
  item: { itemKind: "magic", rarity: "Uncommon", text: "", weight: 0, attunement: false },
  spell: {
    level: 1,
    school: "Evocation",
    castingTime: "Action",
    range: "60 feet",
    duration: "Instantaneous",
    concentration: false,
    classes: [],
    text: "",
  },
  monster: { cr: 1, type: "monstrosity", text: "" },
  species: { size: "medium", speed: 30, darkvision: 0, traits: [] },
  subclass: { classId: "fighter", summary: "", features: [] },
  background: { skills: [], tools: "", text: "" },
  feat: { prerequisite: "", text: "" },
};

export const blank = (kind: HomebrewKind): HomebrewData => BLANK[kind];

const joined = (parts: readonly string[]): string => parts.filter((part) => part).join(" · ");
const capitalized = (word: string): string => word.charAt(0).toUpperCase() + word.slice(1);

const LINES: Record<HomebrewKind, (data: HomebrewData) => string> = {
  item: ({ itemKind, rarity, attunement }) =>
    joined([
      capitalized(wordsOf(itemKind)),
      wordsOf(rarity),
      attunement === true ? "attunement" : "",
    ]),
  spell: ({ level, school }) =>
    joined([amountOf(level) === 0 ? "Cantrip" : `Level ${amountOf(level)}`, wordsOf(school)]),
  monster: ({ cr, type }) => joined([`CR ${amountOf(cr)}`, wordsOf(type)]),
  species: ({ speed }) => `Speed ${amountOf(speed)} ft`,
  subclass: ({ classId }) => `For ${wordsOf(classId)}`,
  background: () => "",
  feat: () => "",
};

export const subtitle = ({ kind, data }: Pick<HomebrewEntry, "kind" | "data">): string =>
  LINES[kind](data);
