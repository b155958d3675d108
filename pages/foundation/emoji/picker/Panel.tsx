/*
 * Puts the picker together: the query and the user's recent emoji decide the sections, their
 * layout gives each item a flat index, and both the search field and the grid pick by that index.
 * The panel holds the query and the tone, and hands them down to the parts that draw. A pick is
 * remembered first and then given to the caller, who decides whether to close.
 */
import { type KeyboardEvent, useEffect, useRef, useState } from "react";
import { flushSync } from "react-dom";
import { SearchField } from "../../controls/SearchField";
import { OverPage } from "../../layers/OverPage";
import { useLayer } from "../../layers/useLayer";
import { withTone } from "../data";
import { addRecent, getSkinTone, setSkinTone } from "../preferences";
import { Footer } from "./Footer";
import { AwaitedGrid, Grid } from "./Grid";
import styles from "./Panel.module.css";
import { placeNear } from "./placement";
import { Tabs } from "./Tabs";
import { ToneChoice } from "./ToneChoice";
import { useGrid } from "./useGrid";
import { useSections } from "./useSections";

const QUERY_MAX = 40;

export interface PickerProps {
  /** What it was opened from. */
  anchor?: Element | null;
  /** Whose recent emoji it shows and keeps. */
  userId: string;
  label: string;
  /** Lets Shift keep it open for further picks. */
  allowMultiple?: boolean;
  /** With the emoji in the chosen tone, or a custom emoji's key. Closing is up to the caller. */
  onPick(text: string, keepOpen: boolean): void;
  onClose(): void;
}

/**
 * Measures the anchor once for the first render, then again whenever the window changes its size.
 */
function usePosition(anchor: PickerProps["anchor"]) {
  const [position, setPosition] = useState(() => placeNear(anchor));
  useEffect(() => {
    const place = () => setPosition(placeNear(anchor));
    window.addEventListener("resize", place);
    return () => window.removeEventListener("resize", place);
  }, [anchor]);
  return position;
}

export function Panel(props: PickerProps) {
  const { anchor, userId, label, allowMultiple = false, onPick, onClose } = props;
  const panel = useLayer({ onClose, anchor, holdsFocus: true });
  const position = usePosition(anchor);
  const field = useRef<HTMLInputElement>(null);
  const focusField = () => field.current?.focus();

  const [query, setQuery] = useState("");
  const [tone, setTone] = useState(getSkinTone);
  const { sections, layout, tabs, notice, awaited } = useSections(userId, query);
  // `pick` can be passed before the line that declares it, since function declarations are
  // hoisted.
  const grid = useGrid(layout, { onPick: pick, onLeave: focusField });
  // Blanks alone count as no query, just as they do when the sections are chosen, so the tabs and
  // the grid agree.
  const isSearching = query.trim() !== "";

  // Shared by the field's Enter and the grid. An index without an item is ignored.
  function pick(index: number, shiftKey: boolean): void {
    const info = layout.spots[index]?.info;
    if (!info) return;
    // Kept without its tone, so that a recent emoji is drawn in the tone chosen by then. Custom
    // emoji are left out.
    if (!info.custom) addRecent(userId, info.emoji);
    onPick(withTone(info, tone), allowMultiple && shiftKey);
  }

  function search(text: string): void {
    setQuery(text);
    grid.rewind();
  }

  function onFieldKey(event: KeyboardEvent): void {
    // While an input method is composing, Enter and the arrows belong to it and must not pick or
    // move.
    if (layout.spots.length === 0 || event.nativeEvent.isComposing) return;
    if (event.key === "Enter") pick(0, event.shiftKey);
    else if (event.key === "ArrowDown") grid.focusItem(0);
    else return;
    // Only reached for the two keys handled above; others return earlier and go on to type in the
    // field.
    event.preventDefault();
  }

  function showSection(id: string): void {
    // The sections have to be back before one of them can be scrolled to.
    if (isSearching) flushSync(() => search(""));
    grid.jumpTo(id);
  }

  // The state redraws the open panel, and the preference is what the next one starts with, as
  // `getSkinTone` is read only on mounting.
  function chooseTone(chosen: number): void {
    setTone(chosen);
    setSkinTone(chosen);
    focusField();
  }

  // No tab is current among search results. Before the grid has reported a section, the first one
  // counts, if there is one.
  const currentTab = isSearching ? undefined : (grid.reached ?? sections[0]?.id);

  return (
    <OverPage>
      <div
        ref={panel}
        className={styles.panel}
        style={position}
        role="dialog"
        aria-label={label}
        tabIndex={-1}
      >
        <div className={styles.header}>
          <SearchField
            ref={field}
            clearable
            value={query}
            placeholder="Find an emoji"
            aria-label="Find an emoji"
            maxLength={QUERY_MAX}
            onChange={search}
            onKeyDown={onFieldKey}
          />
          <ToneChoice tone={tone} onChoose={chooseTone} />
        </div>
        <Tabs tabs={tabs} current={currentTab} onPress={showSection} />
        <div className={styles.scroller} {...grid.scrollerProps}>
          <p className={styles.notice} role="status">
            {notice}
          </p>
          {awaited && <AwaitedGrid />}
          <Grid sections={sections} starts={layout.starts} tone={tone} active={grid.active} />
        </div>
        <Footer preview={grid.preview} tone={tone} allowMultiple={allowMultiple} />
      </div>
    </OverPage>
  );
}
