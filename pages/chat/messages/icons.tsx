import { icon } from "../../foundation/icons/IconFrame";

/** The glyphs of a row's toolbar and menu. */
export const BAR_ICON = { size: 18, strokeWidth: 1.9 };

export const ReactIcon = icon(
  <path d="M20.4 12.5A8.5 8.5 0 1 1 11.5 3.6M8.5 14.5a4.2 4.2 0 0 0 7 0M9 10v.5m6-.5v.5M19 2.5v5M16.5 5h5" />,
  BAR_ICON,
);
export const ReplyIcon = icon(<path d="m9 5-5 5 5 5m-5-5h9a7 7 0 0 1 7 7v2" />, BAR_ICON);
export const ForwardIcon = icon(<path d="m15 5 5 5-5 5m5-5h-9a7 7 0 0 0-7 7v2" />, BAR_ICON);
export const UnreadIcon = icon(
  <>
    <path d="M13 5H6.5A3.5 3.5 0 0 0 3 8.5V21l4-3h10a3.5 3.5 0 0 0 3.5-3.5V12" />
    <circle cx="19" cy="6" r="2" fill="currentColor" />
  </>,
  BAR_ICON,
);
export const CopyIcon = icon(
  <>
    <rect x="8.5" y="8.5" width="12" height="12" rx="3" />
    <path d="M15.5 5a3 3 0 0 0-2.5-1.5H6.5a3 3 0 0 0-3 3V13A3 3 0 0 0 5 15.5" />
  </>,
  BAR_ICON,
);
export const UnlinkIcon = icon(
  <path d="M10 13.5a4 4 0 0 0 5.7.4l3.1-3.1a4 4 0 0 0-5.7-5.7l-1 1M14 10.5a4 4 0 0 0-5.7-.4l-3.1 3.1a4 4 0 0 0 5.7 5.7l1-1M3.5 3.5l17 17" />,
  BAR_ICON,
);
export const SparkIcon = icon(
  <path d="M12 3.5c.7 5 3.5 7.8 8.5 8.5-5 .7-7.8 3.5-8.5 8.5-.7-5-3.5-7.8-8.5-8.5 5-.7 7.8-3.5 8.5-8.5Z" />,
  BAR_ICON,
);
export const LanternIcon = icon(
  <path d="M12 2v3M9 5h6c5 3 5 11 0 14H9C4 16 4 8 9 5Zm3 4.5v5M10 22h4" />,
  BAR_ICON,
);
