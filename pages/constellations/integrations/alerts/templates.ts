// The words of an alert. The server fills in "{streamer}", "{title}" and "{game}", and puts the link last.

/** Of the name or address by which a channel is found. */
export const LIVE_ALERT_CHANNEL_MAX = 200;
export const LIVE_ALERT_MESSAGE_MAX = 300;

export const DEFAULT_LIVE_MESSAGE = "{streamer} is live: {title}";
export const DEFAULT_VIDEO_MESSAGE = "{streamer} posted: {title}";
