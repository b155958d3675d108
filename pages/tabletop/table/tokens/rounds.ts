/** For how long a condition may last. */
export const CONDITION_ROUNDS = [1, 2, 3, 5, 10, 100] as const;

export const UNTIL_REMOVED = { value: 0, label: "Until removed" };
