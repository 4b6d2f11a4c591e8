/** See the phone's module. A browser tells nothing of them. */
export const onHeadphonesGone =
  (_listener: () => void): (() => void) =>
  () =>
    undefined;
