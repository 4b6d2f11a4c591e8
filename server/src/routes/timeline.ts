import { route } from '../route';

export const timelineRoutes = [
  route('GET', { path: '{user}/timeline-rules' }, ({ state }) => state.content.timelineRules),
];
