/** Friends, requests, blocks and invite links. */
export const friends = {};
