import { CustomEmojiImg } from "../custom/CustomEmojiImg";
import { type EmojiInfo, withTone } from "../data";
import { InlineEmoji } from "./InlineEmoji";

/** An emoji of either kind, at the `--emoji-size` of its place. */
export function Picture({ info, tone }: { info: EmojiInfo; tone: number }) {
  return info.custom ? (
    <CustomEmojiImg emoji={info.custom} />
  ) : (
    <InlineEmoji emoji={withTone(info, tone)} />
  );
}
