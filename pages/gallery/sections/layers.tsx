/*
 * Opens a menu from a button, the same menu at the pointer, and two dialogs, with a line of text
 * that tells what was last chosen. Each layer is mounted only while its state in Section is set,
 * and closing it means clearing that state. Menu items lead on to the dialogs, and the group name
 * that Renaming edits also appears in the menu labels and in the title of the confirmation.
 */
import { useId, useState } from "react";
import { Button } from "../../foundation/controls/Button";
import { Field } from "../../foundation/controls/Field";
import { IconButton } from "../../foundation/controls/IconButton";
import { ConfirmDialog } from "../../foundation/dialogs/ConfirmDialog";
import { Dialog, DialogActions, DialogTitle } from "../../foundation/dialogs/Dialog";
import { ArrowDownIcon, ArrowUpIcon, PencilIcon } from "../../foundation/icons/editing";
import { LeaveIcon, MoreIcon } from "../../foundation/icons/people";
import type { Point } from "../../foundation/layers/placement";
import { ContextMenu } from "../../foundation/menus/ContextMenu";
import { Menu, MenuSeparator } from "../../foundation/menus/Menu";
import { MenuItem } from "../../foundation/menus/MenuItem";
import { Specimen } from "../Specimen";

export function Section() {
  // Changed with each edit in Renaming, so Done has nothing left to save, and closing in another
  // way keeps the new name too.
  const [name, setName] = useState("Night owls");
  // The button that the menu hangs from, or undefined while the menu is closed. A click on the
  // button while this is set clears it.
  const [anchor, setAnchor] = useState<Element>();
  const [pointer, setPointer] = useState<Point>();
  const [renaming, setRenaming] = useState(false);
  const [last, setLast] = useState("Nothing has been chosen yet.");
  const [leaving, setLeaving] = useState(false);

  // Clears both places, since the shared items don't know whether they stand in the menu or in the
  // context menu.
  function onClose() {
    setAnchor(undefined);
    setPointer(undefined);
  }

  const items = (
    <>
      <MenuItem
        icon={<ArrowUpIcon size={18} />}
        disabled
        onClose={onClose}
        onClick={() => setLast("Moved up.")}
      >
        Move up
      </MenuItem>
      <MenuItem
        icon={<ArrowDownIcon size={18} />}
        onClose={onClose}
        onClick={() => setLast("Moved down.")}
      >
        Move down
      </MenuItem>
      <MenuItem icon={<PencilIcon size={18} />} onClose={onClose} onClick={() => setRenaming(true)}>
        Rename
      </MenuItem>
      <MenuSeparator />
      <MenuItem
        icon={<LeaveIcon size={18} />}
        danger
        onClose={onClose}
        onClick={() => setLeaving(true)}
      >
        Leave group
      </MenuItem>
    </>
  );

  return (
    <Specimen title="Menus and dialogs">
      <IconButton
        label="More"
        aria-haspopup="menu"
        aria-expanded={anchor !== undefined}
        onClick={({ currentTarget }) => setAnchor(anchor ? undefined : currentTarget)}
      >
        <MoreIcon />
      </IconButton>
      <Button
        look="quiet"
        small
        onClick={() => setRenaming(true)}
        onContextMenu={(event) => {
          // Keeps the browser's own context menu from opening as well.
          event.preventDefault();
          // Client coordinates count from the corner of the viewport, not of the page, so
          // scrolling doesn't enter into them.
          setPointer({ x: event.clientX, y: event.clientY });
        }}
      >
        Click or right-click
      </Button>
      <p role="status">{last}</p>

      {anchor && (
        <Menu at={anchor} label={`${name} chat options`} onClose={onClose}>
          {items}
        </Menu>
      )}
      {pointer && (
        <ContextMenu {...pointer} label={`${name} chat options`} onClose={onClose}>
          {items}
        </ContextMenu>
      )}
      {renaming && (
        <Renaming
          name={name}
          onChange={setName}
          onLeave={() => setLeaving(true)}
          onClose={() => setRenaming(false)}
        />
      )}
      {leaving && (
        <ConfirmDialog
          title={`Leave ${name}?`}
          message="You'll stop getting its messages, and somebody will have to add you to come back."
          note="What you wrote stays in the group."
          confirmLabel="Leave group"
          danger
          onCancel={() => setLeaving(false)}
          onConfirm={() => {
            setLeaving(false);
            setLast("Left the group.");
          }}
        />
      )}
    </Specimen>
  );
}

interface RenamingProps {
  name: string;
  onChange: (name: string) => void;
  /**
   * Asks for the confirmation and leaves this dialog open, so two dialogs can be up at once.
   */
  onLeave: () => void;
  onClose: () => void;
}

function Renaming({ name, onChange, onLeave, onClose }: RenamingProps) {
  // Ties the dialog to its title, which gives it its name for screen readers. useId keeps the id
  // unique on the page.
  const id = useId();
  return (
    <Dialog aria-labelledby={id} width={480} onClose={onClose}>
      <DialogTitle id={id}>Group settings</DialogTitle>
      <Field label="Name" value={name} onChange={onChange} />
      <DialogActions>
        <Button look="quiet" onClick={onLeave}>
          Leave
        </Button>
        <Button onClick={onClose}>Done</Button>
      </DialogActions>
    </Dialog>
  );
}
