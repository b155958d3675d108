// What a constellation does by itself, and what its members may do with what is said in it.
import { Card, Section } from "../../../foundation/rows/Section";
import { SwitchRow } from "../../../foundation/rows/SwitchRow";
import type { Detail } from "../../basics/details";
import { useConstellation } from "../../basics/here";
import type { ConstellationChanges } from "../basics/adminApi";
import { useSetting } from "./useSetting";

/**
 * Each key is used three times in `NewMembersSection`: as the React key, to read the switch from
 * `welcome`, and as the one field sent. Turning off "Celebrate milestones" sends `{ welcome: {
 * milestones: false } }` and leaves the other three keys out of the request. The `keyof` type
 * makes a key that `welcome` lacks a compile error.
 */
const WELCOME_ROWS: readonly { key: keyof Detail["welcome"]; name: string; what: string }[] = [
  {
    key: "screen",
    name: "Welcome new members",
    what: "Right after they join: the description, the house rules and the roles they can pick.",
  },
  {
    key: "joinLines",
    name: "Say when someone joins",
    what: "“Tessa joined. Say hi!” in the first text nebula, with a wave button.",
  },
  {
    key: "milestones",
    name: "Celebrate milestones",
    what: "10, 50, 100 and 250 members, and its birthday each year.",
  },
  {
    key: "preview",
    name: "Show a preview on the invite page",
    what: "The name, picture, description and counts, for people who open an invite link. Public constellations always show it.",
  },
];

export const NewMembersSection = () => (
  <Section title="New members">
    <Card>
      {WELCOME_ROWS.map(({ key, name, what }) => (
        <SettingRow
          key={key}
          label={name}
          about={what}
          isOn={({ welcome }) => welcome[key]}
          changes={(on) => ({ welcome: { [key]: on } })}
        />
      ))}
    </Card>
  </Section>
);

export const SharingSection = () => (
  <Section title="Sharing">
    <Card>
      <SettingRow
        label="Members can forward messages"
        about="Lets members forward messages from its nebulas to their own chats. Off keeps what's said here, here."
        isOn={({ forwarding }) => forwarding}
        changes={(forwarding) => ({ forwarding })}
      />
    </Card>
  </Section>
);

interface Props {
  label: string;
  about: string;
  /**
   * Runs as the selector of `useConstellation`, so it should only read from the detail it is
   * given.
   */
  isOn: (detail: Detail) => boolean;
  /**
   * Gives just the part that differs, so that flipping one switch doesn't send the state of
   * another.
   */
  changes: (on: boolean) => ConstellationChanges;
}

/**
 * The switch holds no state of its own: `on` comes from the constellation's detail, so a refused
 * change leaves it where it was.
 */
function SettingRow({ isOn, changes, ...row }: Props) {
  const on = useConstellation(isOn);
  // `set` is taken out here so that only `disabled` and `busy` are spread onto the row.
  const { set, ...state } = useSetting();
  return <SwitchRow {...row} {...state} on={on} onChange={(next) => set(changes(next))} />;
}
