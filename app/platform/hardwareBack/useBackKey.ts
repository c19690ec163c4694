/** On a phone, React Navigation answers Android's back key by itself. */
export function useBackKey(_goBack: () => boolean): void {}
