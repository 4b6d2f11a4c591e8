/** The thin bar at the top while all data is fetched. */
export const GlobalLoadingBar = () => null;
