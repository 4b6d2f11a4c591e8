import { upperCase } from '@meridane/core/i18n/letterCase';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { MUTED_TEXT_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Text } from '../../../components/text/Text';
import { type FeedWidgetProps, WidgetCard } from './WidgetCard';

const POINTS = 150;

/** The counts only choose the plural of each unit. */
const COUNTDOWN = [
  { digits: '14', unit: 'hour', count: 0 },
  { digits: '23', unit: 'minute', count: 120 },
  { digits: '50', unit: 'second', count: 300 },
] as const;

/** Always the same card: no question stands behind it, and its button does nothing. */
export function QuestionOfTheDayWidget(props: FeedWidgetProps) {
  const t = useTranslation();
  const { mainColor, mainColorText } = props.design;
  return (
    <WidgetCard {...props}>
      <View style={styles.body}>
        <Text accessibilityRole="header" style={[styles.title, { color: mainColor }]}>
          {t('global-user:timelineWidgets.auto-question-of-the-day.title')}
        </Text>
        <View style={[styles.rules, { borderColor: mainColor }]}>
          <Text style={styles.points}>
            {t('global-user:timelineWidgets.auto-question-of-the-day.forPointsCount', { count: POINTS })}
          </Text>
        </View>
        <View>
          <Text style={styles.small}>{t('global-user:expiresIn')}</Text>
          <View style={styles.countdown}>
            {COUNTDOWN.map(({ digits, unit, count }, index) => (
              <Fragment key={unit}>
                {index > 0 && <Text style={styles.digits}>:</Text>}
                <View style={styles.unit}>
                  <Text style={styles.digits}>{digits}</Text>
                  <Text style={styles.small}>{t(`global-user:${unit}`, { count })}</Text>
                </View>
              </Fragment>
            ))}
          </View>
        </View>
        <ActionButton
          text={upperCase(t('global-user:timelineWidgets.auto-question-of-the-day.startBtn'))}
          bgColor={mainColor}
          textColor={mainColorText}
          textStyle={styles.buttonText}
          btnStyle={styles.button}
        />
      </View>
    </WidgetCard>
  );
}

const styles = StyleSheet.create({
  body: { alignItems: 'center', gap: 18, paddingVertical: 14 },
  title: { fontSize: 30, fontWeight: 'bold', textAlign: 'center' },
  rules: { paddingVertical: 8, paddingHorizontal: 30, borderTopWidth: 1, borderBottomWidth: 1 },
  points: { fontSize: 16, color: TEXT_COLOR },
  countdown: { flexDirection: 'row', marginTop: 4 },
  unit: { minWidth: 64 },
  digits: { fontSize: 32, fontWeight: 'bold', textAlign: 'center', color: TEXT_COLOR },
  small: { fontSize: 13, textAlign: 'center', color: MUTED_TEXT_COLOR },
  button: { height: 46, minWidth: 200, maxWidth: '100%' },
  buttonText: { fontWeight: 'bold' },
});
