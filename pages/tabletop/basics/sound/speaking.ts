const NOBODY: ReadonlySet<string> = new Set();

/** The tokens whose players speak in the call. */
export const useSpeakingTokens = (): ReadonlySet<string> => NOBODY;
