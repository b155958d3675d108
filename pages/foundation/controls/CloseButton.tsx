import { CloseIcon } from "../icons/editing";
import { IconButton } from "./IconButton";

/** The cross in the corner of a dialog or a panel. */
export function CloseButton({ onClick }: { onClick: () => void }) {
  return (
    <IconButton label="Close" onClick={onClick}>
      <CloseIcon />
    </IconButton>
  );
}
