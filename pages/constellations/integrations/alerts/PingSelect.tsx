import { useConstellation } from "../../basics/here";
import { isGiven } from "../../basics/rights";
import { Choice } from "../sheets/Choice";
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
  return (
    <Choice
      label="Ping"
      none="No ping"
      choices={pings.map((id) => ({ id, name: pingName(roles, id) }))}
      unlisted={pingName(roles, value ?? "")}
      {...{ value, onChange }}
    />
  );
}
