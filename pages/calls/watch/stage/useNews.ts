import { useEffect, useState } from "react";

const NEWS_MS = 3500;

/** Whether a count has changed a moment ago. What it began with is no news. */
export function useNews(count: number): boolean {
  const [seen, setSeen] = useState(count);
  const isNew = count !== seen;
  useEffect(() => {
    if (!isNew) return;
    const timer = setTimeout(() => setSeen(count), NEWS_MS);
    return () => clearTimeout(timer);
  }, [count, isNew]);
  return isNew;
}
