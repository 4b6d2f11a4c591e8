import { replaceWith } from '@meridane/core/common/merge';
import { FETCH_APP_WIDGET_DATA } from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { initialWidgets, type WidgetState, type WidgetsState } from '@meridane/core/state/slices/widgets';
import { resetWithOrganisation, restoreSlice } from '../conventions';
import { sliceReducer } from '../sliceReducer';

const update = (state: WidgetsState, name: keyof WidgetsState, fields: Partial<WidgetState>): WidgetsState =>
  Object.hasOwn(initialWidgets, name) ? { ...state, [name]: { ...state[name], ...fields } } : state;

export const widgets = sliceReducer(initialWidgets, (on) => {
  on(FETCH_APP_WIDGET_DATA, (state, { payload }) =>
    update(state, payload.widgetName, { loading: true, error: false }),
  );
  on(resolve(FETCH_APP_WIDGET_DATA), (state, { payload, originalData: { widgetName } }) =>
    update(state, widgetName, {
      data: replaceWith(state[widgetName]?.data, payload),
      hasFetchData: true,
      loading: false,
      error: false,
    }),
  );
  on(reject(FETCH_APP_WIDGET_DATA), (state, { originalData }) =>
    update(state, originalData.widgetName, { loading: false, error: true, hasFetchData: true }),
  );
  restoreSlice(on, 'widgets', initialWidgets);
  resetWithOrganisation(on, initialWidgets);
});
