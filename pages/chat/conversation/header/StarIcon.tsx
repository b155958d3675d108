import { filledIcon } from "../../../foundation/icons/IconFrame";

export const StarIcon = filledIcon(
  <path d="M12 2c.9 6 4 9.1 10 10-6 .9-9.1 4-10 10-.9-6-4-9.1-10-10 6-.9 9.1-4 10-10Z" />,
  20,
);
