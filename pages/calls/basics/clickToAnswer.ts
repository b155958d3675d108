/** Ends the text of a ringing call's notification. Over a game nothing can be clicked. */
export const CLICK_TO_ANSWER = " · Click to answer";
