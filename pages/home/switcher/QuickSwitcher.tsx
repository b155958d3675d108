import { type KeyboardEvent, useMemo, useState } from "react";
import type { User } from "../../../bridge/records/User";
import { KeyCap, MOD } from "../../foundation/controls/KeyCap";
import { Dialog } from "../../foundation/dialogs/Dialog";
import { SearchIcon } from "../../foundation/icons/editing";
import { litAt, useLit } from "../state/lit";
import { readRecent } from "../state/recent";
import styles from "./QuickSwitcher.module.css";
import { LIST_ID, ResultList, rowId } from "./ResultList";
import { groupsFor, type Modifiers, type SwitcherItem } from "./results";
import { useSources } from "./useSources";

const LABEL = "Jump to a chat, friend, constellation or setting";

/** A few letters and Enter lead anywhere. The focus never leaves the field. */
export function QuickSwitcher({ me, onClose }: { me: User; onClose: () => void }) {
  const [text, setText] = useState("");
  const [lit, setLit] = useState(litAt(0));
  const query = text.trim();
  const sources = useSources(me);
  const groups = useMemo(
    () => groupsFor(query, sources, readRecent(me.id)),
    [query, sources, me.id],
  );
  const items = groups.flatMap((group) => group.items);
  // A friend stays lit when the first message makes them a chat.
  const keys = items.map(({ key, standsFor = key }) => standsFor);
  const at = useLit(keys, lit, setLit);
  const highlighted = items[at];

  function open({ open, openMini = open }: SwitcherItem, how: Modifiers): void {
    onClose();
    if (how.ctrlKey || how.metaKey) openMini();
    else open();
  }

  function onKeyDown(event: KeyboardEvent): void {
    if (!highlighted || event.nativeEvent.isComposing) return;
    const step = Number(event.key === "ArrowDown") - Number(event.key === "ArrowUp");
    if (step) setLit(litAt((at + step + items.length) % items.length));
    else if (event.key === "Enter") open(highlighted, event);
    else return;
    event.preventDefault();
  }

  return (
    <Dialog
      aria-label="Jump to"
      width={580}
      className={styles.panel}
      onClose={onClose}
      onKeyDown={onKeyDown}
      onMouseDown={(event) => event.target instanceof HTMLInputElement || event.preventDefault()}
    >
      <div className={styles.field}>
        <SearchIcon />
        <input
          role="combobox"
          aria-label={LABEL}
          aria-autocomplete="list"
          aria-expanded={highlighted !== undefined}
          aria-controls={LIST_ID}
          aria-activedescendant={highlighted && rowId(highlighted)}
          placeholder={LABEL}
          autoComplete="off"
          spellCheck={false}
          value={text}
          onChange={(event) => {
            setText(event.target.value);
            setLit(litAt(0));
          }}
        />
        <KeyCap>Esc</KeyCap>
      </div>
      {highlighted ? (
        <ResultList
          groups={groups}
          highlighted={highlighted}
          onPoint={(item) => setLit(litAt(items.indexOf(item)))}
          onOpen={open}
        />
      ) : (
        <p id={LIST_ID} role="status" className={styles.nothing}>
          {query
            ? "Nothing matches. Try a name, a group or a setting."
            : "Start typing a name, a group or a setting."}
        </p>
      )}
      <p className={styles.foot}>
        <span>
          <KeyCap>↑ ↓</KeyCap> move
        </span>
        <span>
          <KeyCap>Enter</KeyCap> open
        </span>
        {highlighted?.openMini && (
          <span>
            <KeyCap>{`${MOD}+Enter`}</KeyCap> open in mini chat
          </span>
        )}
        <span>
          <KeyCap>{`${MOD}+/`}</KeyCap> all shortcuts
        </span>
      </p>
    </Dialog>
  );
}
