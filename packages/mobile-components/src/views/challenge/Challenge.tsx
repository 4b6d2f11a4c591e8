import { BackTitleHeader } from '../../components/headers/BackTitleHeader';
import { useTranslation } from '../../components/i18n/useTranslation';
import { useAppDispatch } from '../../components/state/hooks';
import { RestWhenCovered } from '../../components/state/RestWhenCovered';
import { goToHome } from '../../navigation/actions';
import { ChallengeStart } from './start/ChallengeStart';

/** The page from which lessons are played against the clock. */
export function Challenge() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  return (
    <RestWhenCovered>
      <BackTitleHeader title={t('global-user:challenge.title')} onBackPress={() => dispatch(goToHome())} />
      <ChallengeStart />
    </RestWhenCovered>
  );
}
