import type { PreviewChoice } from "../../../../bridge/records/Profile";

interface Props {
  userId: string;
  /** For one's own activity, as others would see it. */
  audience?: PreviewChoice;
}

export function ActivityList(_: Props) {
  return null;
}
