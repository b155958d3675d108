export const EMOJI_NAME_MAX = 32;

/** The pattern of a custom emoji's name. */
export const NAME = `\\w{2,${EMOJI_NAME_MAX}}`;

const WHOLE_NAME = new RegExp(`^${NAME}$`);

export const isEmojiName = (name: string) => WHOLE_NAME.test(name);

/** A name made of what somebody typed, or of a file's name. */
export function cleanEmojiName(raw: string): string | undefined {
  const name = raw
    .normalize("NFKD")
    .replace(/[\u0300-\u036f]/g, "")
    .trim()
    .replace(/[\s-]+/g, "_")
    .replace(/\W/g, "")
    .toLowerCase()
    .slice(0, EMOJI_NAME_MAX);
  return isEmojiName(name) ? name : undefined;
}
