import { PageTabs } from '../../../components/tabs/PageTabs';
import type { LessonProps } from '../card/LessonHeading';
import { OnsiteDescriptionTab } from './OnsiteDescriptionTab';
import { OnsiteDetailsTab } from './OnsiteDetailsTab';
import { OnsiteSessionsTab } from './OnsiteSessionsTab';

/** The layout for a training in person. Lessons carry none of its data yet: it shows samples, and enrols nobody. */
export const OnsiteLessonStartTabs = ({ lesson }: LessonProps) => (
  <PageTabs
    tabs={[
      { key: 'description', title: 'Description', content: <OnsiteDescriptionTab lesson={lesson} /> },
      { key: 'details', title: 'Détails', content: <OnsiteDetailsTab /> },
      { key: 'sessions', title: 'Sessions', content: <OnsiteSessionsTab /> },
    ]}
  />
);
