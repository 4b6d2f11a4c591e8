/**
 * Runs a SCORM 2004 package of two questions and a result page, shown one at a time in a frame.
 * The session is opened on load, and the page last shown comes back. Pages call window.drill:
 * answer stores the reply with the learning system, reports the score after the last question and
 * moves on, and end closes the session. The answers live only in cmi.suspend_data, not in a
 * variable.
 */
const PAGES = ['alarm', 'extinguisher', 'result'];
const QUESTIONS = PAGES.length - 1;

let host = window;
// Climbs through the enclosing frames until one offers the API; the top window is its own parent,
// which ends the loop.
while (!host.API_1484_11 && host.parent !== host) host = host.parent;
const api = host.API_1484_11;
const started = Date.now();
let isRunning = api.Initialize('') === 'true';

const answers = () => JSON.parse(api.GetValue('cmi.suspend_data') || '[]');
const rightOnes = () => answers().filter(Boolean).length;

function show(index) {
  api.SetValue('cmi.location', index);
  const address = new URL(`pages/${PAGES[index]}.html`, location.href);
  document.getElementById('page').contentWindow.location.replace(address);
}

window.drill = {
  answer(isRight) {
    api.SetValue('cmi.suspend_data', JSON.stringify([...answers(), isRight]));
    // The answer just stored is counted here: after the first the length is 1 and the second
    // question follows, after the second it is 2 and the result is reported.
    if (answers().length === QUESTIONS) {
      api.SetValue('cmi.score.min', '0');
      api.SetValue('cmi.score.max', '1');
      api.SetValue('cmi.score.scaled', String(rightOnes() / QUESTIONS));
      api.SetValue('cmi.success_status', rightOnes() > 0 ? 'passed' : 'failed');
      api.SetValue('cmi.completion_status', 'completed');
    }
    api.Commit('');
    show(answers().length);
  },
  result: () => `${api.GetValue('cmi.learner_name')}, you had ${rightOnes()} of ${QUESTIONS} right.`,
  end() {
    if (!isRunning) return;
    // An ISO 8601 duration in whole seconds: 95,400 ms becomes PT95S.
    api.SetValue('cmi.session_time', `PT${Math.round((Date.now() - started) / 1000)}S`);
    // Suspending keeps the location and the answers for the next visit.
    api.SetValue('cmi.exit', 'suspend');
    isRunning = api.Terminate('').toString() !== 'true';
  },
};
// A page may have ended the session already; isRunning then turns this second call into nothing.
window.addEventListener('pagehide', window.drill.end);

document.getElementById('header').textContent += `, ${new URLSearchParams(location.search).get('shop')}`;
if (api.GetValue('cmi.completion_status') === 'unknown') api.SetValue('cmi.completion_status', 'incomplete');
show(Number(api.GetValue('cmi.location')));
