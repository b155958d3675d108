// What fits into a tool. The stand-in server goes by it too.

/** Over a tool's buttons. */
export const TOOL_TEXT_MAX = 300;
export const TICKET_LABEL_MAX = 40;
export const GREETING_MAX = 1000;
export const ROLE_BUTTONS_MAX = 10;
export const PRIZE_MAX = 100;
export const WINNERS_MAX = 20;
/** How long a giveaway can run. */
export const GIVEAWAY_HOURS = [1, 6, 24, 72, 168, 336, 720] as const;
