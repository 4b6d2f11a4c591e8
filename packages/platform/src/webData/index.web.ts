/**
 * See the phone's module. Pages that the app itself writes store under its address; other sites have a store that goes
 * with the app's page.
 */
export async function clearWebData(): Promise<void> {
  localStorage.clear();
  for (const { name } of await cookieStore.getAll()) if (name) await cookieStore.delete(name);
  for (const { name } of await indexedDB.databases()) if (name) indexedDB.deleteDatabase(name);
}
