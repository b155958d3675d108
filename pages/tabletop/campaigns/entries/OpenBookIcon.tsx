import { icon } from "../../../foundation/icons/IconFrame";

export const OpenBookIcon = icon(
  <path d="M12 6.8C10 5.2 7 4.7 3.5 5.2v13.3c3.5-.5 6.5 0 8.5 1.5 2-1.5 5-2 8.5-1.5V5.2C17 4.7 14 5.2 12 6.8zm0 0V20" />,
);
