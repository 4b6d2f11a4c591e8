import { getNotionType } from '@meridane/core/lessons/content/notion';
import type { ContentPageRecord } from '@meridane/core/lessons/records';
import type { ReactNode } from 'react';
import { ErrorBoundary } from '../../components/errors/ErrorBoundary';
import type { PageProps } from './pageProps';
import { StandardPage } from './standard/StandardPage';

type DrawPage = (props: PageProps) => ReactNode;

const standard: DrawPage = ({ notion, design, isActive }) => (
  <StandardPage {...{ notion, design, isActive }} />
);

/** By page type. A page that takes the screen for itself is only drawn while it is active. */
const PAGES = new Map<ContentPageRecord['type'], DrawPage>([['standard', standard]]);

interface NotionPageProps extends Omit<PageProps, 'notion'> {
  readonly notion: ContentPageRecord | null | undefined;
}

/** One page of a chapter. A type that this version doesn't know is drawn as a standard page. */
export function NotionPage({ notion, ...props }: NotionPageProps) {
  if (!notion) return null;
  const draw = PAGES.get(getNotionType(notion)) ?? standard;
  // Another page starts afresh, also in the same place.
  return <ErrorBoundary key={notion._id}>{draw({ ...props, notion })}</ErrorBoundary>;
}
