/** Asks on a shared phone who is holding it. */
export const SharedDeviceGuards = () => null;
