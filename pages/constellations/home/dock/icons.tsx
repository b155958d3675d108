import { icon } from "../../../foundation/icons/IconFrame";

export const InboxIcon = icon(
  <path d="M4 13.5 6.5 5h11l2.5 8.5V19H4v-5.5Zm0 0h4.5c.4 1.6 1.7 2.5 3.5 2.5s3.1-.9 3.5-2.5H20" />,
);
