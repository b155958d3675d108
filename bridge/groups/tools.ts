/** Account and chat tools. */
export const tools = {};
