/*
 * Lets the user find a monster and put it on the map. MonsterSearch does the finding and hands
 * each result to the render function, which makes an AddRow of it. The row's name opens the stat
 * block, and its button passes the slug on to the caller.
 */
import { useCf } from "../../basics/cf";
import type { NewToken } from "../../basics/placing/usePlace";
import { crLabel, sizeCells } from "../../rules/numbers";
import { AddRow } from "./AddRow";
import { MonsterSearch } from "./MonsterSearch";

const SHOWN = 40;

interface Props {
  /**
   * cells is what sizeCells makes of the monster's size, so the caller gets the footprint without
   * looking the monster up.
   */
  onAdd: (token: NewToken, cells: number) => void;
}

export function Monsters({ onAdd }: Props) {
  const openStatBlock = useCf((table) => table.openStatBlock);
  return (
    <section>
      <h3>Monsters</h3>
      <MonsterSearch
        browses
        label="Find a monster"
        placeholder="Find a monster (goblin, ogre, dragon…)"
        most={SHOWN}
      >
        {({ slug, name, cr, size, type }) => (
          <AddRow
            key={slug}
            name={name}
            nameLabel={`${name}: open the stat block`}
            onName={() => openStatBlock({ slug })}
            line={`CR ${crLabel(cr)} · ${size} ${type}`}
            action="Add"
            label={`Add ${name} to the map`}
            onAdd={() => onAdd({ srdMonster: slug }, sizeCells(size))}
          />
        )}
      </MonsterSearch>
    </section>
  );
}
