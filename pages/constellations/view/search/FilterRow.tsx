/*
 * Draws a row with one button for each entry in FILTERS. A filter that is set shows its token and
 * is cleared by a press; an unset one opens a Picker anchored to its own button. The chosen
 * filters belong to the caller: clearing and picking both go out through onChange, and only the
 * question of which picker is open is kept here. Picker turns the filter's name into the fitting
 * menu and hands back the chosen value under that same name.
 */
import { useState } from "react";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { Menu } from "../../../foundation/menus/Menu";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { SEARCH_HAS } from "../../basics/choices";
import { useConstellation } from "../../basics/here";
import { StarIcon } from "../../basics/icons";
import styles from "./FilterRow.module.css";
import { FILTERS, type Filter, type Filters, tokenOf } from "./filters";
import { MemberPicker } from "./MemberPicker";
import { beforeChoices } from "./when";

/**
 * The lookup goes straight into a label, so each value in SEARCH_HAS needs a key here.
 */
const HAS_PICTURES = { image: "🖼️", link: "🔗", file: "📎" };

interface Props {
  filters: Filters;
  /**
   * Called with one key at a time, and with undefined to clear it, so the receiver has to merge
   * the change into what it holds.
   */
  onChange: (changes: Filters) => void;
}

/** Sets each filter, and takes it away again. */
export function FilterRow({ filters, onChange }: Props) {
  // One value for the whole row, so opening a second picker replaces the first.
  const [picking, setPicking] = useState<{ filter: Filter; at: Element } | null>(null);
  const close = () => setPicking(null);
  return (
    <fieldset aria-label="Filters" className={styles.filters}>
      {FILTERS.map((filter) => {
        // With has set to "link" the token is "has: link" and the button reads "✓ has: link"; null
        // leads to the "+ has:" button. Both buttons share a key and an element type, so React
        // keeps the same DOM node, and its focus, across the swap.
        const token = tokenOf(filters, filter);
        const isOpen = picking?.filter === filter;
        return token ? (
          <button
            key={filter}
            type="button"
            className={styles.filter}
            aria-pressed
            onClick={() => onChange({ [filter]: undefined })}
          >
            <EmojiText text={`✓ ${token}`} />
          </button>
        ) : (
          <button
            key={filter}
            type="button"
            className={styles.filter}
            aria-haspopup="menu"
            aria-expanded={isOpen}
            onClick={({ currentTarget }) =>
              setPicking(isOpen ? null : { filter, at: currentTarget })
            }
          >
            + {filter}:
          </button>
        );
      })}
      {picking && (
        <Picker
          {...picking}
          onClose={close}
          onPick={(changes) => {
            close();
            onChange(changes);
          }}
        />
      )}
    </fieldset>
  );
}

interface PickerProps {
  filter: Filter;
  at: Element;
  onClose: () => void;
  onPick: (changes: Filters) => void;
}

/**
 * What is left in place is the anchor and onClose, which go to whichever menu is drawn.
 */
function Picker({ filter, onPick, ...place }: PickerProps) {
  const nebulas = useConstellation((detail) => detail.nebulas);
  const menu = { ...place, label: `Pick ${filter}:` };
  switch (filter) {
    case "from":
      return <MemberPicker {...menu} onPick={(from) => onPick({ from })} />;
    // Only text nebulas are offered. The id goes into the question and the name into the token, so
    // both are kept.
    case "in":
      return (
        <Menu {...menu}>
          {nebulas
            .filter(({ kind }) => kind === "text")
            .map(({ id, name }) => (
              <MenuItem
                key={id}
                icon={<StarIcon size={13} />}
                onClick={() => onPick({ in: { id, name } })}
              >
                <EmojiText text={`# ${name}`} />
              </MenuItem>
            ))}
        </Menu>
      );
    case "has":
      return (
        <Menu {...menu}>
          {SEARCH_HAS.map((has) => (
            <MenuItem key={has} onClick={() => onPick({ has })}>
              <EmojiText text={`${HAS_PICTURES[has]} ${has}`} />
            </MenuItem>
          ))}
        </Menu>
      );
    case "before":
      return (
        <Menu {...menu}>
          {beforeChoices().map((before) => (
            <MenuItem key={before.label} onClick={() => onPick({ before })}>
              {before.label}
            </MenuItem>
          ))}
        </Menu>
      );
  }
}
