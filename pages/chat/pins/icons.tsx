import { icon } from "../../foundation/icons/IconFrame";

export const PinIcon = icon(
  <path d="m14.5 3.5 6 6m-5-5L11 9l-4.5 1L5 11.5l7.5 7.5 1.5-1.5 1-4.5 4.5-4.5M8.75 15.25 4 20" />,
);

export const PinnedMessagesIcon = icon(
  <>
    <path d="M6.5 3.5h11A3.5 3.5 0 0 1 21 7v7.5a3.5 3.5 0 0 1-3.5 3.5H10l-4 3v-3a3.5 3.5 0 0 1-3-3.5V7a3.5 3.5 0 0 1 3.5-3.5" />
    <path d="M10 7h4m-3.4 0v2.5L9 12h6l-1.6-2.5V7M12 12v3" strokeWidth="1.5" />
  </>,
);
