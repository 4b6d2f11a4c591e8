import { variant } from '../configuration';
import { daysAgo } from '../dates';
import { ORGANISATION, sampleId } from '../ids';
import { addressOf, COLLEAGUE, person } from '../people';
import { picture } from '../pictures';
import type { AccountMerge, Addition, Person } from '../types';

const MINUTE = 60_000;
const NURSERIES = '5f3c1a20d4b8e2a7c9100003';
export const MERGE_TOKEN = '5f3c1a20d4b8e2a7c9100005';

const withoutGroup = person(400, {
  role: 'no group',
  shows: 'no group yet, and a demo group to join',
  name: 'Gus Okafor',
  job: 'Driver',
  points: 0,
  groups: [],
});

const inTwoFirms = person(401, {
  role: 'two organisations',
  shows: 'two organisations, changed in the settings',
  name: 'Wanda Petit',
  job: 'Buyer',
  points: 120,
  profile: {
    avatars: [ORGANISATION, NURSERIES].map((_ownerMemberId) => ({ _ownerMemberId, lastPoints: 120 })),
  },
  configurations: [
    variant({}),
    variant({
      _id: '5f3c1a20d4b8e2a7c9100004',
      _memberId: NURSERIES,
      companyName: 'Greenhollow Nurseries',
      support: { email: 'help@greenhollow.example' },
      design: {
        name: 'Greenhollow',
        mainColor: '#3d7d2c',
        secondaryColor: '#b4487a',
        companyLogo: picture('seedling'),
      },
    }),
  ],
});

const onShopTablet = person(402, {
  role: 'shared device',
  shows: 'a device that may be shared (asks after 1 minute, ends after 2), and a fixed profile',
  name: 'Xavi Moreno',
  job: 'Cashier',
  points: 60,
  profile: { fields: { job: 'Cashier', thumbnail_url: '{media}/pictures/portrait-3.png' } },
  configurations: [
    variant({
      design: {
        devices: { type: 'mixed', needIdentityCheckDuration: MINUTE, needLoginDuration: 2 * MINUTE },
        profileEditionConfig: { editableFields: [] },
      },
    }),
  ],
});

type Merging = Pick<Person, 'role' | 'shows'> & {
  readonly name: string;
  readonly merge?: Omit<AccountMerge, '_ownerId'>;
};

/** The account in use, and another one with the same address. */
function twoAccounts(number: number, { merge, ...sketch }: Merging, otherRole = COLLEAGUE): [Person, Person] {
  const names = sketch.name.split(' ');
  const email = addressOf(names[0]);
  const common = { name: sketch.name, job: 'Sales adviser' };
  const other = person(number + 1, {
    ...common,
    role: otherRole,
    login: addressOf(...names),
    points: 150,
    profile: { email },
    ...(otherRole === COLLEAGUE ? { groups: [] } : { shows: `the account that ${email} is merged into` }),
  });
  const profile = {
    duplicates: [{ _id: other.profile._id, email }],
    accountsMerge: merge ? [{ _ownerId: ORGANISATION, ...merge }] : [],
  };
  return [person(number, { ...common, ...sketch, points: 30, profile }), other];
}

const [pending, companyAccount] = twoAccounts(
  407,
  {
    role: 'pending merge',
    shows: 'a merge that waits for the login with a company account, and its notification',
    name: 'Perrine Vogel',
    merge: { status: 'pending', seen: true, needMerge: true, _tokenId: MERGE_TOKEN },
  },
  'company account',
);

/** People whose account, organisation or device is out of the ordinary. */
export const accounts: Addition = {
  people: [
    withoutGroup,
    inTwoFirms,
    onShopTablet,
    ...twoAccounts(403, {
      role: 'duplicate',
      shows: 'a second account to merge; the link of the mail is printed here',
      name: 'Dunja Rask',
    }),
    ...twoAccounts(405, {
      role: 'failed merge',
      shows: 'a merge that has failed',
      name: 'Fintan Weiss',
      merge: { status: 'error', seen: false },
    }),
    pending,
    companyAccount,
  ],
  notifications: [
    {
      _id: sampleId('notification', 400),
      _userId: pending.profile._id,
      creationDate: daysAgo(1),
      lastUpdate: daysAgo(1),
      title: 'Your company account is ready',
      body: 'Log in with your company account: your progress comes along.',
      data: { mergeToken: MERGE_TOKEN },
      destination: { type: 'newLoginAndMerge' },
    },
  ],
};
