import type { ComponentProps } from "react";
import { FormDialog } from "../../../foundation/dialogs/FormDialog";

interface Props extends Omit<ComponentProps<typeof FormDialog>, "width"> {
  /** For many fields. */
  wide?: boolean;
}

/** Over a page of the settings: something is made, changed or asked there. `useSheet` sends it. */
export const Sheet = ({ wide, ...form }: Props) => (
  <FormDialog width={wide ? 580 : 480} {...form} />
);
