/*
 * Shows page headers, the frame of a side menu page, score badges and some single buttons. Nothing
 * here holds state: the controls function is called with the design and returns fixed elements.
 * Controls that would stretch across a page are put in a view as wide as a phone, while the badges
 * and buttons stand alone at their own size.
 */
import { View } from 'react-native';
import { LogoutButton } from '../buttons/LogoutButton';
import { SupportMailButton } from '../buttons/SupportMailButton';
import { MenuPageIconPanel } from '../frames/MenuPageIconPanel';
import { MenuPageLayout } from '../frames/MenuPageLayout';
import { MenuButton } from '../headers/MenuButton';
import { MenuOrBackHeader } from '../headers/MenuOrBackHeader';
import { SearchIcon } from '../icons/icons';
import { MenuBarsIcon } from '../icons/MenuBarsIcon';
import { LessonTitleHeader } from '../lessonHeader/LessonTitleHeader';
import { ChapterCurrentScore, CurrentScore } from '../lessonHeader/scoreBadges';
import { Text } from '../text/Text';
import type { Family } from './family';

/**
 * Fixes the width alone. The page layout also needs a height to fill, so it spreads this into a
 * new object with a height of 380 and leaves the shared one unchanged.
 */
const PHONE = { width: 320 };

export const pages: Family = {
  title: 'Pages and headers',
  // The long title is there to show what the header does when the words do not fit, and its back
  // handler is empty, so a press does not leave the gallery. The icon panel takes its background
  // and icon colour as a pair from the design, secondaryColor with secondaryColorText; swapping
  // one without the other could leave the icon hard to see.
  controls: (design) => ({
    MenuOrBackHeader: {
      'opened from the menu': (
        <View style={PHONE}>
          <MenuOrBackHeader title="Leaderboard" showMenuButton />
        </View>
      ),
      'opened from inside': (
        <View style={PHONE}>
          <MenuOrBackHeader
            title="A title that is longer than the place that it has"
            onBackPress={() => {}}
          />
        </View>
      ),
    },
    LessonTitleHeader: {
      'its cross asks first': (
        <View style={PHONE}>
          <LessonTitleHeader lesson={{ title: 'Roses' }} />
        </View>
      ),
    },
    'ChapterCurrentScore, CurrentScore': {
      'one point': <ChapterCurrentScore score={1} />,
      'in a challenge': <CurrentScore score={120} />,
    },
    MenuPageLayout: {
      'a page of the side menu': (
        <View style={{ ...PHONE, height: 380 }}>
          <MenuPageLayout title="Contributors" Icon={SearchIcon}>
            <Text style={{ padding: 30 }}>What the page shows</Text>
          </MenuPageLayout>
        </View>
      ),
    },
    MenuPageIconPanel: {
      'in other colours': (
        <View style={PHONE}>
          <MenuPageIconPanel
            Icon={SearchIcon}
            panelColor={design.secondaryColor}
            iconColor={design.secondaryColorText}
          />
        </View>
      ),
    },
    MenuButton: { 'nothing waits': <MenuButton design={design} /> },
    MenuBarsIcon: { 'in its own colours': <MenuBarsIcon style={{ width: 50, height: 39 }} /> },
    LogoutButton: { alone: <LogoutButton /> },
    SupportMailButton: { alone: <SupportMailButton text="Support request" design={design} /> },
  }),
};
