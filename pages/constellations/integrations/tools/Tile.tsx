import { useId } from "react";
import type { BuiltInTool, ToolId } from "../../../../bridge/records/constellations/BuiltInTools";
import { useBusy } from "../../../foundation/answers/useBusy";
import { LinkButton } from "../../../foundation/controls/Button";
import { Switch } from "../../../foundation/controls/Switch";
import { useHere } from "../../basics/here";
import { turnTool } from "./changes";

interface TileWords {
  id: ToolId;
  name: string;
  text: string;
  /** Leads to its sheet. */
  link: string;
}

export const TILES: readonly TileWords[] = [
  {
    id: "tickets",
    name: "Tickets",
    text: "A Help button opens a private nebula with staff.",
    link: "Set up",
  },
  {
    id: "welcome",
    name: "Welcome",
    text: "Greets new members in a nebula you pick.",
    link: "Edit message",
  },
  {
    id: "buttonRoles",
    name: "Button roles",
    text: "Buttons that hand out self-assigned roles.",
    link: "Set up",
  },
  {
    id: "logging",
    name: "Logging",
    text: "Joins, leaves, edits and deletes to a staff nebula.",
    link: "Set up",
  },
  {
    id: "giveaways",
    name: "Giveaways",
    text: "Enter with a button, winners picked fairly.",
    link: "Start one",
  },
];

interface Props extends TileWords {
  /** Undefined until it is known. */
  tool: BuiltInTool<object> | undefined;
  onOpen: () => void;
}

export function Tile({ id, name, text, link, tool, onOpen }: Props) {
  const { constellationId } = useHere();
  const nameId = useId();
  const [busy, once] = useBusy();

  function turn(on: boolean): void {
    const isSetUp = id === "giveaways" || tool?.settings;
    if (on && !isSetUp) onOpen();
    else void once(() => turnTool(constellationId, id, on));
  }

  return (
    <li>
      <h3 id={nameId}>{name}</h3>
      <Switch
        aria-label={`${name} on`}
        checked={tool?.enabled}
        disabled={busy}
        aria-busy={busy}
        onChange={turn}
      />
      <p>{text}</p>
      <LinkButton aria-describedby={nameId} disabled={!tool} onClick={onOpen}>
        {link}
      </LinkButton>
    </li>
  );
}
