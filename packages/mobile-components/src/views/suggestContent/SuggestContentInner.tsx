/*
 * Sets the suggestion form into the menu page layout, under its title and icon. `RestWhenCovered`
 * wraps the form alone, so the layout around it stays outside of whatever that wrapper holds back.
 */
import { MenuPageLayout } from '../../components/frames/MenuPageLayout';
import { useTranslation } from '../../components/i18n/useTranslation';
import { SuggestionIcon } from '../../components/icons/icons';
import { RestWhenCovered } from '../../components/state/RestWhenCovered';
import { SuggestContentForm } from './form/SuggestContentForm';

/** The page on which a learner proposes a question for a lesson. */
export function SuggestContentInner() {
  const t = useTranslation();
  return (
    <MenuPageLayout title={t('global-user:header.suggestContent')} Icon={SuggestionIcon} isForm>
      <RestWhenCovered>
        <SuggestContentForm />
      </RestWhenCovered>
    </MenuPageLayout>
  );
}
