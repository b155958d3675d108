// What a constellation has switched on.

export const TOOL_ACTS = {};
