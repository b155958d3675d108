import { type SubmitEvent, useState } from "react";
import { Button } from "../../foundation/controls/Button";
import { ClockIcon } from "../../foundation/icons/editing";
import { Popover } from "../../foundation/layers/Popover";
import type { Point } from "../../foundation/layers/placement";
import { Menu, MenuSeparator } from "../../foundation/menus/Menu";
import { MenuItem } from "../../foundation/menus/MenuItem";
import { localInputValue, timeOfInput } from "../../foundation/time/inputs";
import styles from "./SendLaterMenu.module.css";
import { WhenField } from "./WhenField";
import { earliestInputValue, scheduledWhenLabel, sendLaterChoices } from "./when";

const WIDTH = 336;
/** From the point to the menu's lower right corner. */
const OFFSET = { x: 20, y: -10 };

interface Props {
  at: Point;
  /** The button that opens and closes it. */
  anchor: Element | null;
  /** Said in place of the choices. */
  disabledReason: string | null;
  onPick: (time: Date) => void;
  onClose: () => void;
}

export function SendLaterMenu({ at: { x, y }, anchor, disabledReason, onPick, onClose }: Props) {
  const [now] = useState(() => new Date());
  const [isCustom, setCustom] = useState(false);
  const choices = sendLaterChoices(now);

  const at = { x: x + OFFSET.x, y: y + OFFSET.y };
  const frame = { at, anchor, side: "above", align: "end", label: "Send later", onClose } as const;
  const title = (
    <p className={styles.title}>
      <ClockIcon size={16} /> Send later
    </p>
  );

  if (disabledReason || isCustom) {
    return (
      <Popover {...frame} className={styles.card} style={{ width: WIDTH }}>
        {title}
        {disabledReason ? (
          <p className={styles.reason}>{disabledReason}</p>
        ) : (
          <CustomTime first={choices[2]?.at ?? now} onPick={onPick} />
        )}
      </Popover>
    );
  }

  return (
    <Menu {...frame} width={WIDTH}>
      {title}
      {choices.map(({ label, at }) => (
        <MenuItem
          key={label}
          hint={scheduledWhenLabel(at.toISOString(), now)}
          onClick={() => onPick(at)}
        >
          {label}
        </MenuItem>
      ))}
      <MenuSeparator />
      <MenuItem onClick={() => setCustom(true)}>Pick a date & time…</MenuItem>
    </Menu>
  );
}

function CustomTime({ first, onPick }: { first: Date } & Pick<Props, "onPick">) {
  const [value, setValue] = useState(() => localInputValue(first));

  function submit(event: SubmitEvent): void {
    event.preventDefault();
    const time = timeOfInput(value);
    if (time) onPick(time);
  }

  return (
    <form className={styles.custom} onSubmit={submit}>
      <WhenField
        label="When to send it"
        earliest={earliestInputValue()}
        value={value}
        onChange={setValue}
      />
      <Button type="submit" small>
        Schedule
      </Button>
    </form>
  );
}
