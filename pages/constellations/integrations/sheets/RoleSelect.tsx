import { useConstellation } from "../../basics/here";
import { Choice, type ChoiceProps } from "./Choice";
import { useGivableRoles } from "./choices";

/** The role of a bot, null for a plain member. One that I can't give stays until another is picked. */
export function RoleSelect(choice: Pick<ChoiceProps, "label" | "value" | "onChange">) {
  const current = useConstellation(({ roles }) => roles.find(({ id }) => id === choice.value));
  return (
    <Choice
      none="Member only"
      choices={useGivableRoles()}
      unlisted={current?.name ?? "a role"}
      {...choice}
    />
  );
}
