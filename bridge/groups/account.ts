/** The account: e-mail, password, devices, deletion. */
export const account = {};
