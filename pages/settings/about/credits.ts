/**
 * Holds the credits as plain data, one record for each work, with a line on what it is and the
 * licence it comes under. The about page draws them in the order of the list and uses `name` as
 * the key, so no two records may share one. `license` is the text of the link to `licenseUrl`, so
 * the two have to change together.
 */
interface Credit {
  name: string;
  url: string;
  line: string;
  license: string;
  licenseUrl: string;
}

/**
 * Spread into the records under this licence, which still have to give their own name, address and
 * line. It links to the general text of the licence, while the MIT records each link to the file
 * of their own project.
 */
const APACHE = {
  license: "Apache 2.0",
  licenseUrl: "https://www.apache.org/licenses/LICENSE-2.0",
};

/** The works of others that Nimbro is made with. */
export const CREDITS: readonly Credit[] = [
  {
    name: "Twemoji",
    url: "https://github.com/jdecked/twemoji",
    line: "Emoji graphics, copyright Twitter, Inc and other contributors",
    license: "CC-BY 4.0",
    licenseUrl: "https://creativecommons.org/licenses/by/4.0/",
  },
  {
    name: "Outfit and DM Sans",
    url: "https://fonts.google.com/share?selection.family=DM+Sans|Outfit",
    line: "Fonts",
    license: "SIL Open Font License 1.1",
    licenseUrl: "https://openfontlicense.org/open-font-license-official-text/",
  },
  {
    name: "Electron",
    url: "https://www.electronjs.org",
    line: "Desktop app framework",
    license: "MIT",
    licenseUrl: "https://github.com/electron/electron/blob/main/LICENSE",
  },
  {
    name: "React",
    url: "https://react.dev",
    line: "User interface",
    license: "MIT",
    licenseUrl: "https://github.com/facebook/react/blob/main/LICENSE",
  },
  {
    name: "LiveKit",
    url: "https://livekit.io",
    line: "Voice, video and screen sharing",
    ...APACHE,
  },
  {
    name: "Socket.IO",
    url: "https://socket.io",
    line: "Real-time messages",
    license: "MIT",
    licenseUrl: "https://github.com/socketio/socket.io/blob/main/LICENSE",
  },
  {
    name: "U²-Net",
    url: "https://github.com/xuebinqin/U-2-Net",
    line: "Cutting out stickers from photos",
    ...APACHE,
  },
  {
    name: "Emojibase",
    url: "https://emojibase.dev",
    line: "Emoji names and search words",
    license: "MIT",
    licenseUrl: "https://github.com/milesj/emojibase/blob/master/LICENSE",
  },
];
