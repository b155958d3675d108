import { nebulaLabel } from "../../basics/nebulas/gates";
import { Choice, type ChoiceProps } from "./Choice";
import { useNebulasOf } from "./choices";

interface Props extends Omit<ChoiceProps, "choices" | "unlisted"> {
  kind?: "text" | "voice";
}

/** One that is not listed, since I don't see it, stays until another is picked. */
export function NebulaSelect({ kind = "text", ...choice }: Props) {
  const choices = useNebulasOf(kind).map((each) => ({ id: each.id, name: nebulaLabel(each) }));
  return <Choice choices={choices} unlisted="a nebula" {...choice} />;
}
