import { icon } from "../../../foundation/icons/IconFrame";

/** One goes over, one comes back. */
export const BridgeIcon = icon(<path d="M4 8h16m-5-5 5 5-5 5M20 16H4m5-5-5 5 5 5" />, {
  size: 13,
  strokeWidth: 2.2,
});
