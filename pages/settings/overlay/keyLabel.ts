/** "Ctrl + Shift + G" for "Ctrl+Shift+G". */
export const keyLabel = (key: string) => key.replaceAll("+", " + ");
