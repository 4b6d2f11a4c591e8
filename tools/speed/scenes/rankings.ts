/*
 * Measures a lesson's ranking and a team page with 2,000 people each. The crowd is not part of the
 * server's content: two routes are made to answer with prepared lists, which has to happen before
 * the pages ask for them. The ranking is reached through the lesson chooser, and the team's second
 * tab needs the team opened before it. Bounds on the mounted rows hold throughout.
 */
import type { Scenes } from '../scenes';

const CROWD = 2000;
/**
 * Scores fall from 2000 for person 0 to 1 for person 1999, so the list is sorted from the outset
 * and "Colleague 0" leads it. The `play` below waits for that name.
 */
const crowd = Array.from({ length: CROWD }, (_, i) => ({
  _userId: `user-${i}`,
  userName: `Colleague ${i}`,
  score: CROWD - i,
  nbCompletedLessons: i % 50,
}));

/** A ranking and a team of 2,000 people. */
export const scenes: Scenes = {
  lessons: [20, 2000],
  // Lets everybody manage the groups they belong to, so that the learner has teams to open
  // whichever person that is.
  content: (large) => ({
    ...large,
    people: large.people.map((each) => ({ ...each, managedGroups: each.groups })),
  }),
  async play({ page, server, measure, sees, tap }) {
    // `as const` keeps `kind` the literal 'answer' where it would otherwise widen to a string.
    const answer = (body: unknown) => ({ kind: 'answer', status: 200, text: JSON.stringify(body) }) as const;
    // Each group gets the whole crowd, so it does not matter which one the page shows first.
    const teams = server.state.content.groups.map(({ _id }) => ({ _groupId: _id, userList: crowd }));
    server.disturb('GET /user/lessons/*/scores', answer(crowd));
    server.disturb('GET /user/manager/users', answer(teams));

    await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToRankings()));
    await page.getByRole('tab', { name: 'By capsule' }).click();
    const openChooser = () => tap(page.getByText('Choose a capsule...'));
    await measure('the lesson chooser opens', openChooser, {
      until: { selector: '[role=radio]' },
      same: ['took'],
      row: '[role=radio]',
      rows: 60,
    });
    const choose = async () => {
      await page.locator('[role=radio]').first().click();
      await sees('Colleague 0');
      // Lies inside the measured action, so rows that are mounted after the first ones still count
      // towards the bound of 120.
      await page.waitForTimeout(3000);
    };
    await measure('a long ranking fills', choose, {
      row: '[data-testid="scoreboard.row"]',
      rows: 120,
      requests: 1,
    });

    const openTeam = async () => {
      // As the menu does: the route of the home's stack would wake the home and its requests too.
      await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToDrawerPage('TeamManagement')));
      await sees('Colleague 0');
      await sees(`${CROWD} users`);
      await page.waitForTimeout(3000);
    };
    // `^=` matches test ids by their beginning, so one selector serves both tabs of the team.
    const rows = { row: '[data-testid^="team.users"] [role=button]', rows: 80 };
    await measure('a large team opens', openTeam, { ...rows, requests: 2 });
    const top = async () => {
      await page.getByText('Top users').click();
      await sees('#1');
    };
    // The second tab has to manage with what the first has loaded, hence no requests.
    await measure('its next tab', top, { ...rows, requests: 0 });
  },
};
