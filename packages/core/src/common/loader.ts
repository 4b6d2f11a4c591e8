interface LoadedData {
  readonly data: object | null | undefined;
  readonly hasFetch?: boolean;
  readonly isLoading?: boolean;
}

/** Whether a list shows that it is loading: it has nothing yet, and something may still come. */
export const canShowLoader = ({ data, hasFetch, isLoading }: LoadedData): boolean =>
  (!data || Object.keys(data).length === 0) && (!hasFetch || !!isLoading);
