import { useEffect, useState } from "react";
import type { Announcement } from "../../../bridge/records/Notice";
import { IconButton } from "../../foundation/controls/IconButton";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { MegaphoneIcon } from "../../foundation/icons/calls";
import { CloseIcon } from "../../foundation/icons/editing";
import { readStored, writeStored } from "../../foundation/storage";
import { TIMER_MAX_MS } from "../../foundation/time/timerMax";
import { NoticeBar } from "./NoticeBar";

const DISMISSED_KEY = "nimbro.dismissedAnnouncements";
const DISMISSED_MAX = 20;
const AFTER_END_MS = 500;

function dismissedIds(): string[] {
  const stored = readStored(DISMISSED_KEY);
  return Array.isArray(stored) ? stored.filter((id) => typeof id === "string") : [];
}

function useIsOver(endsAt: string | null): boolean {
  const [lookedAt, setLookedAt] = useState(Date.now);
  const end = Date.parse(endsAt ?? "");
  useEffect(() => {
    if (!(end > lookedAt)) return;
    const left = Math.max(0, end - Date.now() + AFTER_END_MS);
    const timer = setTimeout(() => setLookedAt(Date.now()), Math.min(left, TIMER_MAX_MS));
    return () => clearTimeout(timer);
  }, [end, lookedAt]);
  return end <= Date.now();
}

/** What the team has to say to everybody. */
export function AnnouncementBar({ announcement }: { announcement: Announcement | null }) {
  const [dismissed, setDismissed] = useState(dismissedIds);
  const isOver = useIsOver(announcement?.endsAt ?? null);
  if (!announcement || isOver || dismissed.includes(announcement.id)) return null;
  const { id, body, tone, linkUrl, linkLabel } = announcement;

  function dismiss(): void {
    const ids = [...dismissed, id].slice(-DISMISSED_MAX);
    setDismissed(ids);
    writeStored(DISMISSED_KEY, ids);
  }

  return (
    <NoticeBar
      key={id}
      icon={<MegaphoneIcon size={18} />}
      important={tone === "important"}
      buttons={
        <IconButton label="Dismiss" onClick={dismiss}>
          <CloseIcon size={16} />
        </IconButton>
      }
    >
      <EmojiText text={body} />
      {linkUrl && (
        <>
          {" "}
          <a href={linkUrl} target="_blank" rel="noreferrer">
            <EmojiText text={linkLabel || "Learn more"} />
          </a>
        </>
      )}
    </NoticeBar>
  );
}
