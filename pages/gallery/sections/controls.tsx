/*
 * Lays out buttons, small controls and fields in their various states, so that they can be looked
 * at and tried side by side. Three states in Section feed the controls: one text, one password and
 * one switch. Several controls share the same state, so using one of them changes the others too.
 */
import { useState } from "react";
import { Button, LinkButton } from "../../foundation/controls/Button";
import { Checkbox } from "../../foundation/controls/Checkbox";
import { Dots } from "../../foundation/controls/Dots";
import { Field, PasswordField, TextArea } from "../../foundation/controls/Field";
import { IconButton } from "../../foundation/controls/IconButton";
import { MicIcon, MicOffIcon, PhoneIcon } from "../../foundation/icons/calls";
import { SearchIcon } from "../../foundation/icons/editing";
import { Captioned, Specimen } from "../Specimen";

export function Section() {
  // One text for four controls: the Name and Refused fields and both text areas. Typing in one of
  // them shows in the other three.
  const [name, setName] = useState("");
  const [password, setPassword] = useState("glow-on-1");
  // Stands behind the Mute button and both checkboxes. It starts true, so Mute is pressed and
  // shows MicOffIcon, Muted is ticked, and Heard, which takes the opposite, is not. Using one of
  // the three turns them all over.
  const [on, setOn] = useState(true);
  return (
    <>
      {(["glow", "quiet", "danger"] as const).map((look) => (
        <Specimen key={look} title={`Button, ${look}`}>
          <Button look={look}>At rest</Button>
          <Button look={look} disabled aria-busy>
            Busy
          </Button>
          <Button look={look} disabled>
            Disabled
          </Button>
          <Button look={look} small>
            Small
          </Button>
        </Specimen>
      ))}
      <Specimen title="Small controls">
        <Captioned caption="At rest">
          <IconButton label="Search">
            <SearchIcon />
          </IconButton>
        </Captioned>
        <Captioned caption="Pressed">
          <IconButton label="Mute" aria-pressed={on} onClick={() => setOn(!on)}>
            {on ? <MicOffIcon /> : <MicIcon />}
          </IconButton>
        </Captioned>
        <Captioned caption="Disabled">
          <IconButton label="Call" disabled>
            <PhoneIcon />
          </IconButton>
        </Captioned>
        <LinkButton>A link</LinkButton>
        <Checkbox checked={on} onChange={setOn}>
          Muted
        </Checkbox>
        <Checkbox checked={!on} onChange={() => setOn(!on)}>
          Heard
        </Checkbox>
        <Dots />
      </Specimen>
      <Specimen title="Fields" column>
        <Field label="Name" placeholder="Wren Alder" value={name} onChange={setName} />
        <Field label="Refused" aria-invalid value={name} onChange={setName} />
        <PasswordField label="Password" value={password} onChange={setPassword} />
        <TextArea label="Several lines" rows={2} value={name} onChange={setName} />
        <TextArea small label="In less room" rows={2} value={name} onChange={setName} />
      </Specimen>
    </>
  );
}
