import { isCrossKnWebContent } from '@meridane/core/lessons/completion';
import { entryOfType } from '@meridane/core/lessons/content/pageTypes';
import type { ContentPageRecord, NotionType } from '@meridane/core/lessons/records';
import type { ReactNode } from 'react';
import { ErrorBoundary } from '../../components/errors/ErrorBoundary';
import { FlashCardsPage } from './flashCards/FlashCardsPage';
import { InfographicPage } from './infographic/InfographicPage';
import type { PageProps } from './pageProps';
import { PodcastPage } from './podcast/PodcastPage';
import { ScormPlayer } from './scorm/ScormPlayer';
import { ScratchCardPage } from './scratchCard/ScratchCardPage';
import { SlideshowPage } from './slideshow/SlideshowPage';
import { StandardPage } from './standard/StandardPage';
import { VideoNotionPage } from './video/VideoNotionPage';
import { CrossKnWebContentPage } from './webContent/CrossKnWebContentPage';
import { WebContentPage } from './webContent/WebContentPage';

type DrawPage = (props: PageProps) => ReactNode;

const standard: DrawPage = (props) => <StandardPage {...props} />;

/** The view of each type. A page that takes the screen for itself is only drawn while it is active. */
const VIEWS: { readonly [Type in NotionType]: DrawPage } = {
  standard,
  flashCards: ({ onNext, ...props }) => <FlashCardsPage {...props} onEnd={onNext} />,
  slideshow: ({ onNext, ...props }) => props.isActive && <SlideshowPage {...props} onEnd={onNext} />,
  infographie: (props) => props.isActive && <InfographicPage {...props} />,
  podcast: (props) => <PodcastPage {...props} />,
  'scratch-card': (props) => <ScratchCardPage {...props} />,
  video: (props) => <VideoNotionPage {...props} />,
  'web-content': (props) =>
    isCrossKnWebContent({ chapter: props.notion }) ? (
      <CrossKnWebContentPage {...props} />
    ) : (
      <WebContentPage {...props} />
    ),
  'scorm-offline': (props) => props.isActive && !!props.notion.scormContent && <ScormPlayer {...props} />,
  'external-wbt': standard,
  'external-crossknowledge': standard,
  'scorm-multi-sco-chapter': standard,
  scorm: standard,
  'video-tip': standard,
  news: standard,
};

interface NotionPageProps extends Omit<PageProps, 'notion'> {
  readonly notion: ContentPageRecord | null | undefined;
}

/** One page of a chapter. A type that this version doesn't know is drawn as a standard page. */
export function NotionPage({ notion, ...props }: NotionPageProps) {
  if (!notion) return null;
  const draw = entryOfType(VIEWS, notion) ?? standard;
  // Another page starts afresh, also in the same place.
  return <ErrorBoundary key={notion._id}>{draw({ ...props, notion })}</ErrorBoundary>;
}
