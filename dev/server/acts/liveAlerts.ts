// What happens on the sites whose streams and videos constellations announce.

export const LIVE_ALERT_ACTS = {};
