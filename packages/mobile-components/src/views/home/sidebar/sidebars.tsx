/*
 * Assembles the two sidebars of the home screen from cards that mostly fetch their own data from
 * app state. Both begin with the profile card; one goes on with ongoing lessons and two practice
 * buttons, the other with a chooser of groups. Each wraps its cards in FailApart, inside the view
 * that sets the top spacing. The design is handed down from the caller, so the cards share its
 * colours.
 */
import type { Design } from '@meridane/core/design/records';
import { getFluxUserGroups } from '@meridane/core/groups/selectors';
import { StyleSheet, View } from 'react-native';
import { FailApart } from '../../../components/errors/ErrorBoundary';
import { SidebarCard } from '../../../components/frames/SidebarCard';
import { GroupSimpleChooserListWithFilterKey } from '../../../components/groups/GroupSimpleChooserList';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { MemorizeIcon, SprintIcon } from '../../../components/icons/icons';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { goToMemorize, goToObjective } from '../../../navigation/practiceActions';
import { OngoingLessonsCard } from './OngoingLessonsCard';
import { SidebarActionButton } from './SidebarActionButton';
import { SidebarProfileCard } from './SidebarProfileCard';

/**
 * The full design is needed here, because the profile card and the group chooser receive it whole,
 * though the lessons card asks for the main colour alone.
 */
export interface SidebarProps {
  readonly design: Design;
}

/** Beside "For me". */
export function HomeSidebar({ design }: SidebarProps) {
  // The titles and subtitles are translated here since the practice buttons take finished strings.
  // The card around them is always drawn, whereas the lessons card above it disappears when there
  // are no lessons.
  const t = useTranslation();
  const dispatch = useAppDispatch();
  return (
    <View style={styles.cards}>
      <FailApart>
        <SidebarProfileCard design={design} />
        <OngoingLessonsCard design={design} />
        <SidebarCard style={styles.buttons}>
          <SidebarActionButton
            Icon={SprintIcon}
            title={t('global-user:challenge.title')}
            subtitle={t('global-user:challenge.subtitle')}
            iconAndBarColor={design.mainColor}
            onPress={() => dispatch(goToObjective())}
          />
          <SidebarActionButton
            Icon={MemorizeIcon}
            title={t('global-user:memorize.title')}
            subtitle={t('global-user:memorize.subtitle')}
            iconAndBarColor={design.mainColor}
            onPress={() => dispatch(goToMemorize())}
          />
        </SidebarCard>
      </FailApart>
    </View>
  );
}

/** Beside the feed. */
export function FluxSidebar({ design }: SidebarProps) {
  // The groups are read here and not inside the chooser, so that the surrounding card can be
  // dropped with them; otherwise an empty frame would remain.
  const groups = useAppSelector(getFluxUserGroups);
  return (
    <View style={styles.cards}>
      <FailApart>
        <SidebarProfileCard design={design} />
        {groups.length > 0 && (
          <SidebarCard>
            <GroupSimpleChooserListWithFilterKey filterKey="flux" groups={groups} design={design} />
          </SidebarCard>
        )}
      </FailApart>
    </View>
  );
}

/**
 * Only the gap between the two practice buttons is set here; any space between the cards
 * themselves has to come from the cards.
 */
const styles = StyleSheet.create({
  cards: { paddingTop: 20 },
  buttons: { alignItems: 'center', gap: 12 },
});
