import { memo, type ReactNode } from "react";
import { Tag } from "../../../foundation/controls/Badge";
import { Checkbox } from "../../../foundation/controls/Checkbox";
import { IconButton } from "../../../foundation/controls/IconButton";
import { Switch } from "../../../foundation/controls/Switch";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CloseIcon } from "../../../foundation/icons/editing";
import { takesOut } from "../../../foundation/rows/passFocus";
import { NumBox, TextBox } from "../../basics/boxes";
import { useSheet } from "../../basics/sheets/useSheetEditor";
import type { SheetItem } from "../../rules/sheet";
import type { ItemKind } from "../../rules/vocabulary";
import { attuneItem, changeItem, equipItem, type ItemStep, removeItem } from "./carrying";
import styles from "./ItemTable.module.css";
import { attackLine, does } from "./itemLines";

const WORN_KINDS: readonly (ItemKind | undefined)[] = ["weapon", "shield", "magic", "armor"];

const isWearable = ({ armor, acBonus, kind }: SheetItem): boolean =>
  armor !== undefined || Boolean(acBonus) || WORN_KINDS.includes(kind);

interface Props {
  characterId: string;
  itemKey: string;
  item: SheetItem;
  canEdit: boolean;
  /** There is room for one more. */
  mayAttune: boolean;
  onStep: (step: ItemStep) => void;
}

export const ItemRow = memo(function ItemRow(props: Props) {
  const { characterId, itemKey, item, canEdit, mayAttune, onStep } = props;
  const { name, weight = 0, equipped = false, attuned = false } = item;
  const attack = useSheet(characterId, (sheet) => attackLine(sheet, item));
  const effect = does(item);
  const change = (changes: Partial<SheetItem>) => onStep(changeItem(itemKey, changes));

  return (
    <tr data-equipped={equipped}>
      <td>
        {isWearable(item) && (
          <Switch
            aria-label={`${name} equipped`}
            checked={equipped}
            disabled={!canEdit}
            onChange={(on) => onStep(equipItem(itemKey, on))}
          />
        )}
      </td>
      <td>
        <NameCell item={item} canEdit={canEdit} onChange={change}>
          {item.attunement && (
            <Checkbox
              checked={attuned}
              disabled={!canEdit || !(attuned || mayAttune)}
              onChange={(on) => onStep(attuneItem(itemKey, on))}
            >
              Attuned
            </Checkbox>
          )}
        </NameCell>
      </td>
      <td>
        {attack && <p>{attack}</p>}
        {effect && <p>{effect}</p>}
        <Notes item={item} canEdit={canEdit} onChange={change} />
      </td>
      <td>
        {canEdit ? (
          <NumBox
            label={`${name} weight in pounds`}
            value={weight}
            min={0}
            max={9999}
            onChange={(weight) => change({ weight })}
          />
        ) : (
          `${weight} lb`
        )}
      </td>
      {canEdit && (
        <td>
          <IconButton label={`Remove ${name}`} {...takesOut(() => onStep(removeItem(itemKey)))}>
            <CloseIcon size={12} />
          </IconButton>
        </td>
      )}
    </tr>
  );
});

interface CellProps {
  item: SheetItem;
  canEdit: boolean;
  onChange: (changes: Partial<SheetItem>) => void;
}

function NameCell({ item, canEdit, onChange, children }: CellProps & { children: ReactNode }) {
  const { name, qty, rarity, homebrewId } = item;

  function rename(typed: string): void {
    const name = typed.trim();
    if (name) onChange({ name });
  }

  return (
    <>
      {canEdit ? (
        <span title={name}>
          <TextBox
            className={styles.name}
            label="Item name"
            maxLength={80}
            value={name}
            onChange={rename}
          />
        </span>
      ) : (
        <strong>
          <EmojiText text={name} />
        </strong>
      )}
      <div className={styles.facts}>
        <span>× {!canEdit && qty}</span>
        {canEdit && (
          <NumBox
            label={`How many ${name}`}
            value={qty}
            min={0}
            max={99_999}
            onChange={(qty) => onChange({ qty })}
          />
        )}
        {homebrewId && <Tag>Homebrew</Tag>}
        {rarity && <span>{rarity}</span>}
        {children}
      </div>
    </>
  );
}

const Notes = ({ item: { name, notes }, canEdit, onChange }: CellProps) =>
  canEdit ? (
    <TextBox
      multiline
      className={styles.notes}
      label={`${name} notes`}
      placeholder="Notes"
      maxLength={500}
      value={notes}
      onChange={(notes) => onChange({ notes })}
    />
  ) : (
    notes && (
      <p>
        <EmojiText text={notes} />
      </p>
    )
  );
