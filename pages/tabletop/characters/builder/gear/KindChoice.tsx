/*
 * Draws a choice of kinds and a search field, both controlled: the caller holds kind and words and
 * decides how one affects the other.
 */
import { SearchField } from "../../../../foundation/controls/SearchField";
import { Segmented } from "../../../../foundation/controls/Segmented";
import { SEARCH_MAX } from "../../../basics/reference";
import styles from "./KindChoice.module.css";

/**
 * Items can also be of the kind "ammo", which has no button here; GearShop lists those under
 * "gear".
 */
export type ShopKind = "armor" | "shield" | "weapon" | "gear";

/**
 * No entry matches what a null kind is turned into, and onChange hands only a real kind to onKind.
 */
const KINDS: { value: ShopKind | ""; label: string }[] = [
  { value: "armor", label: "Armors" },
  { value: "shield", label: "Shields" },
  { value: "weapon", label: "Weapons" },
  { value: "gear", label: "Gear" },
];

interface Props {
  /** None is chosen while a search looks through all of them. */
  kind: ShopKind | null;
  onKind: (kind: ShopKind) => void;
  /** What the search is called. */
  label: string;
  words: string;
  onWords: (words: string) => void;
}

/** Narrows down a list of items. */
export const KindChoice = ({ kind, onKind, label, words, onWords }: Props) => (
  <div className={styles.choice}>
    <Segmented
      label="What kind"
      options={KINDS}
      value={kind ?? ""}
      onChange={(next) => next && onKind(next)}
    />
    <SearchField
      aria-label={label}
      placeholder="Search"
      maxLength={SEARCH_MAX}
      value={words}
      onChange={onWords}
    />
  </div>
);
