// What a campaign is about, and whether its story begins here or has begun elsewhere.
import { type CampaignHub, HUB_LIMITS } from "../../../../../bridge/records/tabletop/Hub";

const QUESTS_MAX = 30;

export interface Story {
  name: string;
  /** In one line, what it is about. */
  pitch: string;
  bannerFileId: string | null;
  isContinuing: boolean;
  /** The rest is for one that goes on. */
  sessionsBefore: number;
  level: number;
  soFar: string;
  /** Open ones, each on a line of its own. */
  quests: string;
}

export const NEW_STORY: Story = {
  name: "",
  pitch: "",
  bannerFileId: null,
  isContinuing: false,
  sessionsBefore: 0,
  level: 1,
  soFar: "",
  quests: "",
};

export function storyIn({ pitch, bannerFileId, progress, sessions }: CampaignHub): Partial<Story> {
  const { level, sessionsBefore } = progress;
  const isContinuing = sessionsBefore > 0 || sessions.some(({ before }) => before);
  return { pitch, bannerFileId, isContinuing, sessionsBefore, level };
}

const FACE = ["name", "pitch", "bannerFileId"] as const;
const BEFORE = ["isContinuing", "sessionsBefore", "level", "soFar", "quests"] as const;

export const isSame = (one: Story, other: Story): boolean =>
  [...FACE, ...(one.isContinuing ? BEFORE : [])].every((part) => one[part] === other[part]);

/** The server takes so many at once: `rest` waits for the next time. */
export function questsIn(lines: string): { quests: string[]; rest: string } {
  const all = lines
    .split("\n")
    .map((line) => line.trim())
    .filter(Boolean);
  return { quests: all.slice(0, QUESTS_MAX), rest: all.slice(QUESTS_MAX).join("\n") };
}

export const isTooLong = (quest: string): boolean => quest.length > HUB_LIMITS.title;
