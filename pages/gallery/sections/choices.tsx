/*
 * Shows the controls for making a choice, in their usual, disabled and undecided states. The
 * section holds the values, and several controls often share one, so that moving one shows how the
 * others follow a value from outside. Controls that stand for a fixed state get a handler that
 * does nothing.
 */
import { useState } from "react";
import type { Theme } from "../../../bridge/records/AppSettings";
import { Labelled } from "../../foundation/controls/Labelled";
import { NumberField } from "../../foundation/controls/NumberField";
import { Segmented } from "../../foundation/controls/Segmented";
import { Select } from "../../foundation/controls/Select";
import { Slider } from "../../foundation/controls/Slider";
import { Switch } from "../../foundation/controls/Switch";
import { TabBar } from "../../foundation/controls/TabBar";
import { Captioned, Specimen } from "../Specimen";

/**
 * `as const` keeps the values as literals in place of `string`, so they fit the `Theme` state that
 * the control sets.
 */
const THEMES = [
  { value: "light", label: "Light" },
  { value: "dark", label: "Dark" },
  { value: "system", label: "Match system" },
] as const;

/**
 * One CSS colour name serves as value, label and swatch. These values are plain strings, and so is
 * the state that holds the choice.
 */
const COLOURS = ["orange", "crimson", "teal", "orchid", "hotpink", "dimgray"].map((colour) => ({
  value: colour,
  label: `Glow ${colour}`,
  swatch: colour,
}));

/**
 * The first option carries the value that `kind` starts with, so the control has a label to show
 * before a choice is made. It is marked as disabled, like the last one.
 */
const KINDS = [
  { value: "", label: "Pick one", disabled: true },
  { value: "friends", label: "Friends" },
  { value: "games", label: "Games and campfires" },
  { value: "music", label: "Music" },
  { value: "full", label: "Full already", disabled: true },
] as const;

/**
 * Has a name of its own so that the first open tab is the very object in `TABS`, and not an equal
 * copy.
 */
const BOARD = { id: "board", label: "Board" };
const TABS = [BOARD, { id: "friends", label: "Friends" }, { id: "activity", label: "Activity" }];

/**
 * The union of the values above: a new option there widens the type by itself, and a removed one
 * makes its leftover uses here fail to compile.
 */
type Kind = (typeof KINDS)[number]["value"];

/**
 * With this as the handler, a control given a constant keeps showing it, whatever is clicked.
 */
const nothing = () => {};

export function Section() {
  // Drives two switches, the second with the opposite value. At the start "Sounds" is on and
  // "Silence" is off; a click on either turns both round.
  const [on, setOn] = useState(true);
  const [theme, setTheme] = useState<Theme>("light");
  const [colour, setColour] = useState("teal");
  // Shared by the three sliders, so the disabled one moves along with the other two. Only the
  // first has a step of 5.
  const [volume, setVolume] = useState(60);
  // Shared by the select on its own and the two in the form, so a choice in one shows in all
  // three.
  const [kind, setKind] = useState<Kind>("");
  // Shared by the two level fields and the "Refused" one. Only the first is given a range, 1 to
  // 20.
  const [level, setLevel] = useState(3);
  // Null stands for no limit. The field is given `empty={null}` to go with it, and its placeholder
  // says so; `level` has no such value and stays a number.
  const [limit, setLimit] = useState<number | null>(null);
  // Holds the tab itself and not its id, so the panel can take its label from here without a
  // lookup.
  const [tab, setTab] = useState(BOARD);
  return (
    <>
      <Specimen title="Switch">
        <Captioned caption="On">
          <Switch aria-label="Sounds" checked={on} onChange={setOn} />
        </Captioned>
        <Captioned caption="Off">
          <Switch aria-label="Silence" checked={!on} onChange={() => setOn(!on)} />
        </Captioned>
        <Captioned caption="On, disabled">
          <Switch aria-label="Previews" checked disabled onChange={nothing} />
        </Captioned>
        <Captioned caption="Off, disabled">
          <Switch aria-label="Start at login" checked={false} disabled onChange={nothing} />
        </Captioned>
        <Captioned caption="Not known yet">
          <Switch aria-label="Glows" checked={undefined} onChange={nothing} />
        </Captioned>
      </Specimen>

      <Specimen title="Segmented" column>
        <Segmented label="Theme" options={THEMES} value={theme} onChange={setTheme} />
        <Segmented label="Not known yet" options={THEMES} value={undefined} onChange={nothing} />
        <Segmented label="Colour" options={COLOURS} value={colour} onChange={setColour} wide />
      </Specimen>

      <Specimen title="Tabs" column>
        <TabBar label="Tabs" tabs={TABS} open={tab} panelId="tab-panel" onOpen={setTab} />
        <p id="tab-panel" role="tabpanel" aria-label={tab.label}>
          {tab.label}
        </p>
      </Specimen>

      <Specimen title="Slider" column>
        <Slider aria-label="Volume" step={5} unit="%" value={volume} onChange={setVolume} />
        <Slider aria-label="Live" live value={volume} onChange={setVolume} />
        <Slider aria-label="Disabled" unit="%" value={volume} disabled onChange={nothing} />
      </Specimen>

      <Specimen title="Select and number field">
        <Select aria-label="Kind" options={KINDS} value={kind} onChange={setKind} />
        <Select aria-label="Chosen" options={KINDS} value="games" onChange={nothing} />
        <Select aria-label="Disabled" options={KINDS} value="music" disabled onChange={nothing} />
        <NumberField aria-label="Level" min={1} max={20} value={level} onChange={setLevel} />
        <NumberField aria-label="Disabled level" disabled value={level} onChange={setLevel} />
      </Specimen>

      <Specimen title="In a form" column>
        <Labelled label="Kind">
          {(id) => <Select id={id} options={KINDS} value={kind} onChange={setKind} />}
        </Labelled>
        <Labelled label="Max uses">
          {(id) => (
            <NumberField
              id={id}
              placeholder="No limit"
              min={1}
              max={1000}
              empty={null}
              value={limit}
              onChange={setLimit}
            />
          )}
        </Labelled>
        <Labelled small label="In less room">
          {(id) => <Select id={id} options={KINDS} value={kind} onChange={setKind} />}
        </Labelled>
        <Labelled label="Refused">
          {(id) => <NumberField id={id} aria-invalid value={level} onChange={setLevel} />}
        </Labelled>
      </Specimen>
    </>
  );
}
