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

/** How long it has been, each second anew. */
export function CallTimer({ since }: { since: string }) {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), SECOND_MS);
    return () => clearInterval(timer);
  }, []);
  return <>{callDuration((now - Date.parse(since)) / SECOND_MS)}</>;
}
