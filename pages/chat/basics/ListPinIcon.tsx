import { icon } from "../../foundation/icons/IconFrame";

export const ListPinIcon = icon(
  <path d="M8 3.5h8m-6.5 0v5.75L6 13.5V15h12v-1.5l-3.5-4.25V3.5M12 15v6" />,
  { size: 13, strokeWidth: 1.9 },
);
