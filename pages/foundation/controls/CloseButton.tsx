import { CloseIcon } from "../icons/editing";
import { IconButton } from "./IconButton";

interface Props {
  label?: string;
  onClick: () => void;
}

/** The cross in the corner of a dialog or a panel. */
export const CloseButton = ({ label = "Close", onClick }: Props) => (
  <IconButton label={label} onClick={onClick}>
    <CloseIcon />
  </IconButton>
);
