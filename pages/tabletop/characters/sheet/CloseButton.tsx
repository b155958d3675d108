import { IconButton } from "../../../foundation/controls/IconButton";
import { CloseIcon } from "../../../foundation/icons/editing";

export const CloseButton = ({ onClose }: { onClose: () => void }) => (
  <IconButton label="Close sheet" onClick={onClose}>
    <CloseIcon />
  </IconButton>
);
