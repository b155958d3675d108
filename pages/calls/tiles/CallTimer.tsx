import { useEffect, useState } from "react";

/** How long it has been, each second anew. */
export function CallTimer({ since }: { since: string }) {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), 1000);
    return () => clearInterval(timer);
  }, []);
  return <span>{Math.max(0, Math.floor((now - Date.parse(since)) / 1000))}</span>;
}
