import { type ReactNode, useId, useState } from "react";
import type { HomebrewEntry } from "../../../../bridge/records/tabletop/Homebrew";
import { useAnswerTo } from "../../../foundation/answers/useAnswerTo";
import { Tag } from "../../../foundation/controls/Badge";
import { Button } from "../../../foundation/controls/Button";
import { SearchField } from "../../../foundation/controls/SearchField";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { loadHomebrew } from "../../basics/campaignExtras";
import { findItems, SEARCH_MAX, useFound } from "../../basics/reference";
import type { SrdItem } from "../../rules/reference";
import type { RulesSet } from "../../rules/rulesSets";
import { srdLine } from "./itemLines";
import styles from "./RulesSearch.module.css";

const PAUSE_MS = 200;
const SHOWN_MAX = 40;

const loadItems = (campaignId: string) => loadHomebrew(campaignId, "item");
const takeFocus = (field: HTMLInputElement | null) => field?.focus();

interface Props {
  rules: RulesSet;
  campaignId: string;
  onAdd: (item: SrdItem) => void;
  onHomebrew: (entry: HomebrewEntry) => void;
}

/** Finds things in the rules, and among those that the campaign has made up. */
export function RulesSearch({ rules, campaignId, onAdd, onHomebrew }: Props) {
  const [typed, setTyped] = useState("");
  const words = typed.trim();
  const { answer, problem } = useFound({ rules, words }, findItems, PAUSE_MS);
  const homebrew = useAnswerTo(campaignId, loadItems, 0).answer ?? [];
  const found = problem === null ? answer?.slice(0, SHOWN_MAX) : [];
  const madeUp = homebrew.filter(({ name }) => name.toLowerCase().includes(words.toLowerCase()));
  return (
    <div className={styles.search}>
      <SearchField
        ref={takeFocus}
        aria-label="Search the rules' items"
        placeholder="Longsword, chain mail, rope…"
        maxLength={SEARCH_MAX}
        value={typed}
        onChange={setTyped}
      />
      {found?.length === 0 && madeUp.length === 0 ? (
        <p>Nothing by that name.</p>
      ) : (
        <ul aria-label="Items">
          {madeUp.map((entry) => (
            <FoundRow key={entry.id} name={entry.name} onAdd={() => onHomebrew(entry)}>
              <Tag>Homebrew</Tag>
            </FoundRow>
          ))}
          {found?.map((item) => (
            <FoundRow key={item.id} name={item.name} onAdd={() => onAdd(item)}>
              <span>{srdLine(item)}</span>
            </FoundRow>
          ))}
        </ul>
      )}
    </div>
  );
}

function FoundRow(props: { name: string; onAdd: () => void; children: ReactNode }) {
  const { name, onAdd, children } = props;
  const id = useId();
  return (
    <li>
      <strong id={id}>
        <EmojiText text={name} />
      </strong>
      {children}
      <Button
        small
        look="quiet"
        aria-describedby={id}
        onClick={({ detail }) => detail < 2 && onAdd()}
      >
        Add
      </Button>
    </li>
  );
}
