import { type ComponentType, useId } from "react";
import type { ToolId, ToolsView } from "../../../../bridge/records/constellations/BuiltInTools";
import { useBusy } from "../../../foundation/answers/useBusy";
import { LinkButton } from "../../../foundation/controls/Button";
import { Switch } from "../../../foundation/controls/Switch";
import { useHere } from "../../basics/here";
import { useSheets } from "../sheets/useSheets";
import { ButtonRolesSheet } from "./ButtonRolesSheet";
import { turnTool } from "./changes";
import { GiveawaySheet } from "./GiveawaySheet";
import { LoggingSheet } from "./LoggingSheet";
import { TicketsSheet } from "./TicketsSheet";
import type { ToolSheetProps } from "./ToolSheet";
import { WelcomeSheet } from "./WelcomeSheet";

interface Tool {
  id: ToolId;
  name: string;
  text: string;
  /** Leads to its sheet. */
  link: string;
  Sheet: ComponentType<ToolSheetProps>;
}

export const TILES: readonly Tool[] = [
  {
    id: "tickets",
    name: "Tickets",
    text: "A Help button opens a private nebula with staff.",
    link: "Set up",
    Sheet: TicketsSheet,
  },
  {
    id: "welcome",
    name: "Welcome",
    text: "Greets new members in a nebula you pick.",
    link: "Edit message",
    Sheet: WelcomeSheet,
  },
  {
    id: "buttonRoles",
    name: "Button roles",
    text: "Buttons that hand out self-assigned roles.",
    link: "Set up",
    Sheet: ButtonRolesSheet,
  },
  {
    id: "logging",
    name: "Logging",
    text: "Joins, leaves, edits and deletes to a staff nebula.",
    link: "Set up",
    Sheet: LoggingSheet,
  },
  {
    id: "giveaways",
    name: "Giveaways",
    text: "Enter with a button, winners picked fairly.",
    link: "Start one",
    Sheet: GiveawaySheet,
  },
];

interface Props extends Tool {
  /** Undefined until it is known. */
  tools: ToolsView["tools"] | undefined;
}

export function Tile({ id, name, text, link, Sheet, tools }: Props) {
  const { constellationId } = useHere();
  const nameId = useId();
  const [busy, once] = useBusy();
  const { open, opener, during, close } = useSheets<"sheet">();
  const toSheet = opener("sheet");
  const tool = tools?.[id];

  function turn(on: boolean): void {
    const isSetUp = id === "giveaways" || tool?.settings;
    if (on && !isSetUp) toSheet.onClick();
    else void once(() => turnTool(constellationId, id, on));
  }

  return (
    <li>
      <h3 id={nameId}>{name}</h3>
      <Switch
        aria-label={`${name} on`}
        checked={tool?.enabled}
        disabled={busy || toSheet.disabled}
        aria-busy={busy}
        onChange={turn}
      />
      <p>{text}</p>
      <LinkButton aria-describedby={nameId} {...toSheet} disabled={!tool || toSheet.disabled}>
        {link}
      </LinkButton>
      {open && tools && <Sheet tools={tools} during={during} onClose={close} />}
    </li>
  );
}
