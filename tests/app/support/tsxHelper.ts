/** tsx writes calls of this into functions, also into those that are sent to a page. Run it there first. */
export const TSX_HELPER = "globalThis.__name = (named) => named;";
