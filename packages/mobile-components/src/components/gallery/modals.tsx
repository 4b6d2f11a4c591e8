/*
 * Shows the modals behind buttons that open them. There are two ways: show gets a dispatch
 * function and puts a modal into a shared portal through the store, while draw returns a modal
 * that is mounted in place and gets a function to close it. In the portal examples the callbacks
 * usually note the answer and then dispatch the hiding themselves. Small factory functions build
 * these openers, so that an entry in the table differs only in its words and options.
 */
import type { CategoryRecord } from '@meridane/core/categories/records';
import { showPermissionModal } from '@meridane/core/context/actionsPermissions';
import { hidePortal, PORTALS, showPortal } from '@meridane/core/portals/portals';
import type { PermissionStatus } from '@meridane/platform/permissions';
import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { ActionButton } from '../buttons/ActionButton';
import { colors } from '../design/colors';
import { CardModal, useCardMoves } from '../modals/CardModal';
import { CategoryChooserItem } from '../modals/CategoryChooserItem';
import type { ConfirmModalProps } from '../modals/ConfirmModalBase';
import { CardButton, CardColumn, CardSeparator, CardText, CardTitle } from '../modals/cardParts';
import { PlatformModal } from '../modals/PlatformModal';
import { SimpleModal } from '../modals/SimpleModal';
import { Text } from '../text/Text';
import type { Family } from './family';
import { Opener } from './Opener';

/**
 * Sixteen names. The chooser is shown once with all of them and once without the first, to stand
 * on both sides of the number at which the search appears. English is in both lists, as it is the
 * active value.
 */
const LANGUAGES =
  'Čeština Dansk Deutsch English Español Français Italiano Magyar Nederlands Norsk Polski Português Română Suomi Svenska Türkçe'.split(
    ' ',
  );

/**
 * Parent and child are linked from both sides: 'shop' lists 'welcome' and 'till', and each of them
 * names 'shop' in return. Change both ends together. The first three records are also drawn as
 * single items below, which covers a parent, a child and a child with an icon.
 */
const CATEGORIES: readonly CategoryRecord[] = [
  { _id: 'shop', name: 'In the shop', _childIds: ['welcome', 'till'] },
  { _id: 'welcome', name: 'Welcoming customers', _parentIds: ['shop'] },
  {
    _id: 'till',
    name: 'At the till',
    _parentIds: ['shop'],
    svgIcon: '<svg viewBox="0 0 24 24"><path d="M3 10h18v11H3zM6 3h12v5H6z"/></svg>',
  },
  { _id: 'garden', name: 'Garden', _childIds: ['soil'] },
  { _id: 'soil', name: 'Soil, compost and everything that grows in them', _parentIds: ['garden'] },
];

/**
 * Builds an opener for either kind of question. The props replace the default as a whole and are
 * not merged with it, so a caller who sets just a position has to give the text too.
 */
function confirmation(
  text: string,
  type: 'confirm-modal' | 'deletion-modal',
  props: ConfirmModalProps = { text: 'Are you sure you want to leave this capsule?' },
) {
  return (
    <Opener
      text={text}
      show={(dispatch, note) => {
        // Returns a handler and does nothing yet, so it can be called while the props are put
        // together. The handler hides the same portal type that was shown; with another type the
        // question would stay open.
        const answer = (name: string) => () => {
          note(name);
          dispatch(hidePortal(type));
        };
        const callbacks = { onConfirm: answer('confirmed'), onClose: answer('closed') };
        // The callbacks are spread last and so replace any that came in with the props, which
        // keeps the note and the hiding in place.
        dispatch(showPortal(type, { ...props, ...callbacks }));
      }}
    />
  );
}

/**
 * Uses the label as the key as well, so the names in one list have to differ from each other.
 */
const elementChooser = (text: string, names: readonly string[]) => (
  <Opener
    text={text}
    show={(dispatch, note) => {
      // Needed after a choice as much as after closing, as both callbacks dispatch it themselves.
      const hide = () => dispatch(hidePortal(PORTALS.ELEMENT_CHOOSER));
      dispatch(
        showPortal(PORTALS.ELEMENT_CHOOSER, {
          data: names.map((label) => ({ key: label, label })),
          activeValue: 'English',
          onChoose: ({ label }) => {
            note(label);
            hide();
          },
          onClose: () => {
            note('closed');
            hide();
          },
        }),
      );
    }}
  />
);

/**
 * Opens the permission modal through its own action instead of showPortal. The callbacks just note
 * the outcome; unlike the other portal examples, they dispatch no hiding.
 */
const permission = (text: string, permissionsStatus: PermissionStatus) => (
  <Opener
    text={text}
    show={(dispatch, note) =>
      dispatch(
        showPermissionModal({
          permissions: ['camera', 'microphone'],
          permissionsStatus,
          onValidate: () => note('granted'),
          onCancel: () => note('quit'),
        }),
      )
    }
  />
);

/**
 * Draws the box in place, not in a portal. The label and children are left out of the props type
 * because they are set here, and onClose comes after the spread so that a caller's own cannot
 * replace it. The button inside calls closeWithAnimation and not close, since close would take the
 * box away at once, with no animation and no note.
 */
const simple = (text: string, props: Omit<ComponentProps<typeof SimpleModal>, 'children' | 'label'>) => (
  <Opener
    text={text}
    draw={(close, note) => (
      // It covers what it is mounted in: here, a window as large as a screen.
      <PlatformModal transparent aria-label="A box">
        <SimpleModal
          label="A box"
          {...props}
          onClose={() => {
            note('closed');
            close();
          }}
        >
          {({ closeWithAnimation }) => (
            <View style={{ gap: 20, padding: 40, alignItems: 'center' }}>
              <Text style={{ fontSize: 17 }}>Any content</Text>
              <ActionButton
                text="Leave"
                bgColor={colors.darkText}
                textColor="white"
                onPress={closeWithAnimation}
              />
            </View>
          )}
        </SimpleModal>
      </PlatformModal>
    )}
  />
);

/**
 * With canDismiss false the card gets neither a cross nor an onDismiss, which leaves its two
 * buttons as the way out.
 */
function Card({ canDismiss, onClose }: { readonly canDismiss: boolean; readonly onClose: () => void }) {
  const moves = useCardMoves();
  // Hands onClose to the moves rather than calling it, so the card can move out before it is
  // unmounted. It has to be the same moves object that CardModal receives, or the closing would
  // not reach the card on screen.
  const leave = () => moves.close(onClose);
  return (
    <PlatformModal transparent aria-label="A card">
      <CardModal
        label="A card"
        moves={moves}
        onDismiss={canDismiss ? onClose : undefined}
        hasCross={canDismiss}
      >
        <CardColumn>
          <CardTitle>A card</CardTitle>
          <CardText>A few words, and what can be done about them.</CardText>
          <CardButton text="This" onPress={leave} />
          <CardSeparator />
          <CardButton text="That" onPress={leave} />
        </CardColumn>
      </CardModal>
    </PlatformModal>
  );
}

/**
 * Takes only close from the Opener, so leaving a card adds no note.
 */
const card = (text: string, canDismiss: boolean) => (
  <Opener text={text} draw={(close) => <Card canDismiss={canDismiss} onClose={close} />} />
);

export const modals: Family = {
  title: 'Modals',
  // The three states of CategoryChooserItem come from two flags: 'plain' sets neither, 'active'
  // sets isActive, and 'selected' sets both, as isActive is true for everything but 'plain'.
  controls: () => ({
    ConfirmModal: {
      'at the bottom': confirmation('Confirm', 'confirm-modal'),
      'at the top, with its own words': confirmation('Confirm at the top', 'confirm-modal', {
        text: 'Your recorded clips will be lost.',
        confirmBtnText: 'Quit',
        position: 'top',
      }),
      'with long words': confirmation('Confirm at length', 'confirm-modal', {
        text: 'Achtung: Wenn Sie diese Seite verlassen, gehen sämtliche Videoaufnahmen dieser Sequenz unwiederbringlich verloren.',
        confirmBtnText: 'Aufnahmesequenz verwerfen',
      }),
      'and a second question in its place': (
        <Opener
          text="Confirm twice"
          show={(dispatch, note) => {
            // Shows a question in the confirm portal with a way to close it. Asking again while
            // one is open sends new props to the same portal, with no hiding in between.
            const ask = (text: string, onConfirm: () => void) => {
              const onClose = () => dispatch(hidePortal(PORTALS.CONFIRM_MODAL));
              dispatch(showPortal(PORTALS.CONFIRM_MODAL, { text, onConfirm, onClose }));
            };
            // The first confirmation only asks the second question. Hiding the portal after that
            // call would take away the question just shown, so the hiding waits for the second
            // confirmation. Closing at either step hides the portal and leaves no note.
            ask('Leave this capsule?', () =>
              ask('Even without your last answers?', () => {
                note('confirmed twice');
                dispatch(hidePortal(PORTALS.CONFIRM_MODAL));
              }),
            );
          }}
        />
      ),
    },
    DeletionModal: {
      'at the bottom': confirmation('Delete', 'deletion-modal', { text: 'Delete this video sequence?' }),
    },
    ElementChooserModal: {
      '15 entries': elementChooser('Choose of 15', LANGUAGES.slice(1)),
      '16 entries, with a search': elementChooser('Choose of 16', LANGUAGES),
    },
    CategoryChooserModal: {
      'with sub-categories': (
        <Opener
          text="Choose a category"
          show={(dispatch, note) => {
            // Serves as onClose directly, so closing leaves no note here.
            const hide = () => dispatch(hidePortal(PORTALS.CATEGORY_CHOOSER));
            dispatch(
              showPortal(PORTALS.CATEGORY_CHOOSER, {
                categories: CATEGORIES,
                activeCategoryId: 'shop',
                onChoose: (category) => {
                  // The category can be missing from the callback, which is noted as 'none'.
                  note(category?.name ?? 'none');
                  hide();
                },
                onClose: hide,
              }),
            );
          }}
        />
      ),
    },
    CategoryChooserItem: Object.fromEntries(
      (['plain', 'active', 'selected'] as const).map((state) => [
        state,
        <View key={state} style={{ width: 230 }}>
          {CATEGORIES.slice(0, 3).map((category, index) => (
            <CategoryChooserItem
              key={category._id}
              category={category}
              isSelected={state === 'selected'}
              isActive={state !== 'plain'}
              isFirst={index === 0}
              onPress={() => undefined}
            />
          ))}
        </View>,
      ]),
    ),
    PermissionModal: {
      'to be asked': permission('Ask for permissions', 'denied'),
      blocked: permission('Blocked permissions', 'blocked'),
    },
    CardModal: {
      'with a cross': card('Open a card', true),
      'left only by its buttons': card('Open a card that insists', false),
    },
    SimpleModal: {
      'in the middle': simple('Open in the middle', { showCloseBtn: true }),
      'at the top': simple('Open at the top', { position: 'top' }),
      'full, at the bottom': simple('Open full', { position: 'bottom', full: true, showCloseBtn: true }),
    },
  }),
};
