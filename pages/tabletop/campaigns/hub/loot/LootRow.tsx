import { memo, useId, useRef } from "react";
import type { LootItem } from "../../../../../bridge/records/tabletop/Hub";
import { useBusy } from "../../../../foundation/answers/useBusy";
import { Button } from "../../../../foundation/controls/Button";
import { Select } from "../../../../foundation/controls/Select";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { passFocusUp, takesOut } from "../../../../foundation/rows/passFocus";
import { useHub, useHubCopy } from "../hubCopy";
import { inWords } from "./words";

interface Props {
  item: LootItem;
  isGm: boolean;
}

export const LootRow = memo(function LootRow({ item, isGm }: Props) {
  const id = useId();
  return (
    <li>
      <p>
        <strong id={id}>
          <EmojiText text={inWords(item)} />
        </strong>
        {item.notes && (
          <span>
            <EmojiText text={item.notes} />
          </span>
        )}
      </p>
      {isGm && (
        <>
          <GiveTo item={item} />
          <RemoveButton itemId={item.id} nameId={id} />
        </>
      )}
    </li>
  );
});

function GiveTo({ item: { id, name } }: { item: LootItem }) {
  const party = useHub((hub) => hub.party);
  const { giveItem } = useHubCopy();
  const [busy, run] = useBusy();
  const box = useRef<HTMLDivElement>(null);

  function give(characterId: string): void {
    if (box.current) passFocusUp(box.current);
    void run(() => giveItem(id, characterId));
  }
  return (
    <div ref={box}>
      <Select
        aria-label={`Give ${name} to`}
        disabled={busy || party.length === 0}
        options={[
          { value: "", label: "Give to…", disabled: true },
          ...party.map((member) => ({ value: member.characterId, label: member.name })),
        ]}
        value=""
        actsAtOnce
        onChange={give}
      />
    </div>
  );
}

function RemoveButton({ itemId, nameId }: { itemId: string; nameId: string }) {
  const { changeLoot } = useHubCopy();
  const remove = () =>
    void changeLoot((loot) => ({ ...loot, items: loot.items.filter(({ id }) => id !== itemId) }));
  return (
    <Button small look="quiet" aria-describedby={nameId} {...takesOut(remove)}>
      Remove
    </Button>
  );
}
