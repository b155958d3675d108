/** Free to hang, birthdays and the year in review. */
export const social = {};
