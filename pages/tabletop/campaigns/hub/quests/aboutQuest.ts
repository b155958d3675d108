import type { Quest } from "../../../../../bridge/records/tabletop/Hub";

/** "Eleven silver, and a pie. · from the Town Council". */
export const aboutQuest = ({ detail, giver }: Quest): string =>
  [detail, giver && `from ${giver}`].filter(Boolean).join(" · ");
