import type { UnzippedPackage } from '@meridane/core/offline/records';
import { preparePackage } from '@meridane/core/scorm/preparePackage';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { CubeGrid } from '../../../components/progress/CubeGrid';
import { useAppDispatch } from '../../../components/state/hooks';
import type { PageProps } from '../pageProps';
import { ScormLocalServer } from './ScormLocalServer';
import type { PackageViewProps } from './ScormWebView';

interface ScormPackageLoaderProps extends PackageViewProps, Pick<PageProps, 'design'> {
  readonly lessonId: string;
}

/** A spinner until the package lies unpacked on the device, then the package. */
export function ScormPackageLoader({ lessonId, design, ...props }: ScormPackageLoaderProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const [unzippedData, setUnzippedData] = useState<UnzippedPackage>();
  const { _id: pageId, scormContent } = props.notion;
  const url = scormContent?.url;

  useEffect(() => {
    if (!url || !pageId) return;
    const preparing = dispatch(preparePackage({ url, lessonId, pageId })).subscribe(setUnzippedData);
    return () => preparing.unsubscribe();
  }, [dispatch, url, lessonId, pageId]);

  if (unzippedData) return <ScormLocalServer {...props} unzippedData={unzippedData} />;
  return (
    <View role="progressbar" aria-label={t('global-user:busy')} style={styles.waiting}>
      <CubeGrid size={40} color={design.mainColor || '#33e7f9'} />
    </View>
  );
}

const styles = StyleSheet.create({ waiting: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
