import type { NebulaKind } from "../../../bridge/records/constellations/Nebula";
import { MegaphoneIcon } from "../../foundation/icons/calls";
import { filledIcon, icon } from "../../foundation/icons/IconFrame";

/** A nebula in which people write. */
export const StarIcon = filledIcon(
  <path d="M12 2c.9 6 4 9.1 10 10-6 .9-9.1 4-10 10-.9-6-4-9.1-10-10 6-.9 9.1-4 10-10Z" />,
  20,
);

/** A nebula in which people talk. */
export const SpeakerIcon = icon(
  <path d="M4 10v4h4l5 4V6l-5 4H4Zm12.5-1a4 4 0 0 1 0 6M19 6.5a8 8 0 0 1 0 11" />,
);

/** A nebula of posts, each with its answers. */
export const ForumIcon = icon(<path d="M4 5h11v8H8l-4 3V5Zm14 4h2v10.5L16.5 17H9.5v-1.5" />);

export const NEBULA_ICONS: Record<NebulaKind, typeof SpeakerIcon> = {
  text: StarIcon,
  stage: MegaphoneIcon,
  announcement: MegaphoneIcon,
  forum: ForumIcon,
  voice: SpeakerIcon,
};

/** All constellations. */
export const GalaxyIcon = icon(
  <>
    <path d="m3.5 19 5-6.5 4.5 3.5 4.5-7.5" strokeWidth={1.4} />
    <path
      d="M18.5 2.5c.3 2.2 1.8 3.7 4 4.1-2.2.3-3.7 1.8-4 4.1-.4-2.3-1.9-3.8-4.1-4.1 2.2-.4 3.7-1.9 4.1-4.1Z"
      fill="currentColor"
      stroke="none"
    />
    <g fill="currentColor" stroke="none">
      <circle cx="3.5" cy="19" r="1.7" />
      <circle cx="8.5" cy="12.5" r="1.6" />
      <circle cx="13" cy="16" r="1.6" />
    </g>
  </>,
);

/** Only some people may see it. */
export const LockIcon = icon(<path d="M6 11h12v9H6v-9Zm2.5 0V8a3.5 3.5 0 0 1 7 0v3" />);

/** What waits in all constellations. */
export const InboxIcon = icon(
  <path d="M4 13.5 6.6 5h10.8L20 13.5V19H4v-5.5Zm0 0h4.5l1.3 2.5h4.4l1.3-2.5H20" />,
  { size: 22 },
);
