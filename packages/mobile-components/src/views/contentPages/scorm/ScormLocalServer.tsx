import { randomInteger } from '@meridane/core/common/random';
import { getUnzippedFolderLocalPath } from '@meridane/core/offline/packages';
import type { UnzippedPackage } from '@meridane/core/offline/records';
import { PACKAGE_RETRY_DELAY } from '@meridane/core/scorm/preparePackage';
import { serveFolder } from '@meridane/platform/fileServer';
import { useEffect, useState } from 'react';
import { retry, Subject, startWith, switchMap } from 'rxjs';
import { type PackageViewProps, ScormWebView } from './ScormWebView';

interface ScormLocalServerProps extends PackageViewProps {
  readonly unzippedData: UnzippedPackage;
}

/** Serves an unpacked package for as long as it shows it. After a failure it starts anew, on another port. */
export function ScormLocalServer({ unzippedData, ...props }: ScormLocalServerProps) {
  const folder = getUnzippedFolderLocalPath(unzippedData);
  const [baseUrl, setBaseUrl] = useState<string>();
  const [loadErrors] = useState(() => new Subject<void>());

  useEffect(() => {
    const startServer = () => serveFolder(folder, randomInteger(50_000, 60_000));
    const serving = loadErrors
      .pipe(startWith(undefined), switchMap(startServer), retry({ delay: PACKAGE_RETRY_DELAY }))
      .subscribe(setBaseUrl);
    return () => serving.unsubscribe();
  }, [folder, loadErrors]);

  if (!baseUrl) return null;
  return <ScormWebView key={baseUrl} {...props} baseUrl={baseUrl} onError={() => loadErrors.next()} />;
}
