import { Labelled } from "../../../foundation/controls/Labelled";
import { Select } from "../../../foundation/controls/Select";
import { useConstellation } from "../../basics/here";
import { isGiven } from "../../basics/rights";
import { pingName } from "./words";

interface Props {
  value: string | null;
  onChange: (ping: string | null) => void;
  /** I may call everybody, and so each role. */
  canEveryone: boolean;
}

/** Whom an alert calls. One that I could not pick stays until another is picked. */
export function PingSelect({ value, onChange, canEveryone }: Props) {
  const roles = useConstellation((detail) => detail.roles);
  const pings = [
    ...(canEveryone ? ["everyone", "here"] : []),
    ...roles
      .filter((role) => isGiven(role) && (canEveryone || role.mentionable))
      .map(({ id }) => id),
  ];
  const shown = value === null || pings.includes(value) ? pings : [...pings, value];
  return (
    <Labelled label="Ping">
      {(id) => (
        <Select
          id={id}
          options={[
            { value: "", label: "No ping" },
            ...shown.map((ping) => ({ value: ping, label: pingName(roles, ping) })),
          ]}
          value={value ?? ""}
          onChange={(ping) => onChange(ping || null)}
        />
      )}
    </Labelled>
  );
}
