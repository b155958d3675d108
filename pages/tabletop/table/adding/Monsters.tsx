import { useState } from "react";
import { monsters } from "../../../../bridge/records/tabletop/Monster";
import { useAnswerTo } from "../../../foundation/answers/useAnswerTo";
import { SearchField } from "../../../foundation/controls/SearchField";
import { cf as api, inQuery } from "../../basics/client";
import type { NewToken } from "../../basics/placing/usePlace";
import { crLabel, sizeCells } from "../../rules/numbers";
import type { RulesSet } from "../../rules/rulesSets";
import { AddRow } from "./AddRow";

const PAUSE_MS = 200;
const SHOWN = 40;
/** Of any letters, so many fit into one request. */
const WORDS_MAX = 40;

interface Question {
  words: string;
  rules: RulesSet;
}

const find = ({ words, rules }: Question) =>
  api.get(`/campfire/srd/monsters?q=${inQuery(words)}&rules=${rules}`, monsters);

/** A failed search is made up for; no event changes what it finds. */
const noEvent = () => false;

interface Props {
  rules: RulesSet;
  onAdd: (token: NewToken, cells: number) => void;
}

export function Monsters({ rules, onAdd }: Props) {
  const [typed, setTyped] = useState("");
  const { answer } = useAnswerTo({ words: typed.trim(), rules }, find, PAUSE_MS, noEvent);
  const found = answer?.monsters.slice(0, SHOWN);
  return (
    <section>
      <h3>Monsters</h3>
      <SearchField
        aria-label="Find a monster"
        placeholder="Find a monster (goblin, ogre, dragon…)"
        maxLength={WORDS_MAX}
        value={typed}
        onChange={setTyped}
      />
      {found?.length === 0 && <p>There's no monster of that name.</p>}
      <ul aria-label="Monsters">
        {found?.map(({ slug, name, cr, size, type }) => (
          <AddRow
            key={slug}
            name={name}
            line={`CR ${crLabel(cr)} · ${size} ${type}`}
            action="Add"
            label={`Add ${name} to the map`}
            onAdd={() => onAdd({ srdMonster: slug }, sizeCells(size))}
          />
        ))}
      </ul>
    </section>
  );
}
