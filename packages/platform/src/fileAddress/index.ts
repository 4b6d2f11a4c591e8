/** What a view has to load for an address: a phone's views read local files where they lie. */
export const loadableAddress = (address: string): string | Promise<string> => address;
