import type { Design } from '@meridane/core/design/records';
import { isFluxEnabled, isMenuTipsEnabled } from '@meridane/core/design/switches';
import type { TipsType } from '@meridane/core/tips/records';
import { useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { TipsEditParams } from '../../navigation/routes';
import { goToEditTips } from '../../navigation/tipsActions';
import { RoundIconButton } from '../buttons/RoundIconButton';
import { useTranslation } from '../i18n/useTranslation';
import { AddIcon, ArticleIcon, VideoIcon } from '../icons/icons';
import { MenuSheet } from '../sheets/MenuSheet';
import { useAppDispatch, useAppSelector } from '../state/hooks';

interface TipsTypeBottomSheetProps {
  readonly onClose: () => void;
  readonly onTypePress: (type: TipsType) => void;
}

/** The types of tips that the user may make. */
function TipsTypeBottomSheet({ onClose, onTypePress }: TipsTypeBottomSheetProps) {
  const t = useTranslation();
  const hasVideo = useAppSelector(isMenuTipsEnabled);
  const hasInformation = useAppSelector(isFluxEnabled);
  const row = (type: 'tips' | 'information') => ({
    label: t(`global-user:tipsEdit.types.${type}.create`),
    Icon: type === 'tips' ? VideoIcon : ArticleIcon,
    onPress: () => {
      onClose();
      onTypePress(type);
    },
  });
  const rows = [...(hasVideo ? [row('tips')] : []), ...(hasInformation ? [row('information')] : [])];
  return <MenuSheet rows={rows} height={130} onClose={onClose} />;
}

interface AddTipsButtonProps extends Pick<TipsEditParams, 'sourcePage' | 'sourceUserGroupId'> {
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  readonly style?: StyleProp<ViewStyle>;
}

/** Asks for a type, and opens the editor on a new tip of it. */
export function AddTipsButton({ design, style, sourcePage, sourceUserGroupId }: AddTipsButtonProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const [isAsking, setAsking] = useState(false);
  return (
    <>
      <RoundIconButton
        Icon={AddIcon}
        accessibilityLabel={t('global-user:tipsEdit.newTip')}
        btnColor={design.mainColor}
        iconColor={design.mainColorText}
        onPress={() => setAsking(true)}
        style={style}
      />
      {isAsking && (
        <TipsTypeBottomSheet
          onClose={() => setAsking(false)}
          onTypePress={(tipsType) => dispatch(goToEditTips({ tipsType, sourcePage, sourceUserGroupId }))}
        />
      )}
    </>
  );
}
