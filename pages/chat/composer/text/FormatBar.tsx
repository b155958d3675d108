import type { ComponentType } from "react";
import { useStore } from "zustand";
import { IconButton } from "../../../foundation/controls/IconButton";
import { EyeClosedIcon } from "../../../foundation/icons/forms";
import { shortcutLabel } from "../../../foundation/platform";
import type { FormatAction } from "../../../foundation/text/applyFormat";
import { keepFocus } from "../../basics/keepFocus";
import { useComposer } from "../context";
import { BoldIcon, CodeBlockIcon, CodeIcon, ItalicIcon, QuoteIcon, StrikeIcon } from "../icons";
import { hasChoices } from "../suggestions/choices";
import styles from "./FormatBar.module.css";

type Tool = [
  action: FormatAction,
  name: string,
  icon: ComponentType<{ size: number }>,
  key?: string,
];

const TOOLS: Tool[] = [
  ["b", "Bold", BoldIcon, "B"],
  ["i", "Italic", ItalicIcon, "I"],
  ["s", "Strikethrough", StrikeIcon, "Shift+X"],
  ["code", "Code", CodeIcon],
  ["spoiler", "Spoiler", EyeClosedIcon],
  ["quote", "Quote", QuoteIcon],
  ["codeblock", "Code block", CodeBlockIcon],
];

/** Floats over the box while some of its text is selected. */
export function FormatBar() {
  const { draft, commands, mentions } = useComposer();
  const isSelecting = useStore(draft.store, ({ focused, start, end }) => focused && start < end);
  const offersCommands = useStore(commands.store, hasChoices);
  const offersMentions = useStore(mentions.store, hasChoices);
  if (!isSelecting || offersCommands || offersMentions) return null;

  return (
    <div role="toolbar" aria-label="Formatting" className={styles.bar} onMouseDown={keepFocus}>
      {TOOLS.map(([action, name, Icon, key]) => (
        <IconButton
          key={action}
          label={name}
          title={key ? `${name} (${shortcutLabel(key)})` : name}
          tabIndex={-1}
          onClick={() => draft.format(action)}
        >
          <Icon size={18} />
        </IconButton>
      ))}
    </div>
  );
}
