import { useEffect, useState } from "react";

const SECOND_MS = 1000;
const twoDigits = (value: number) => String(value).padStart(2, "0");

/** As "4:05" or "1:04:05". */
export function callDuration(seconds: number): string {
  const whole = Math.max(0, Math.floor(seconds)) || 0;
  const [hours, minutes] = [Math.floor(whole / 3600), Math.floor(whole / 60) % 60];
  const end = twoDigits(whole % 60);
  return hours > 0 ? `${hours}:${twoDigits(minutes)}:${end}` : `${minutes}:${end}`;
}

/** How long it has been, each second anew. All that show the same call change together. */
export function CallTimer({ since }: { since: string }) {
  const [now, setNow] = useState(Date.now);
  const passed = now - Date.parse(since);
  useEffect(() => {
    const left = SECOND_MS - (passed % SECOND_MS) || SECOND_MS;
    const timer = setTimeout(() => setNow(Date.now()), left);
    return () => clearTimeout(timer);
  }, [passed]);
  return <>{callDuration(passed / SECOND_MS)}</>;
}
