/**
 * A game of mixing three paint colours with sliders, which reports to a learning system through
 * SCORM 1.2 and also runs without one. The scores array holds the whole state: its length says
 * which colour is next, and it is restored from cmi.suspend_data on load. Each press of the button
 * scores the mix, stores the array and calls show for the next colour or the ending.
 */
const colours = [
  { name: 'Terracotta', rgb: [204, 102, 68] },
  { name: 'Sea mist', rgb: [150, 200, 200] },
  { name: 'Old rose', rgb: [200, 140, 150] },
];
const element = (id) => document.getElementById(id);
const sliders = ['red', 'green', 'blue'].map(element);

function findApi() {
  // Looks at this window and at most nine above it.
  for (let host = window, depth = 0; depth < 10; host = host.parent, depth += 1) {
    if (host.API) return host.API;
    if (host.parent === host) break;
  }
  return undefined;
}

const api = findApi();
/**
 * Values go out as strings, as SCORM 1.2 expects; without an API nothing happens.
 */
const keep = (key, value) => api?.LMSSetValue(key, String(value));
api?.LMSInitialize('');

const scores = JSON.parse(api?.LMSGetValue('cmi.suspend_data') || '[]');

function show() {
  const colour = colours[scores.length];
  element('title').textContent = colour
    ? `${scores.length + 1} of 3: ${colour.name}`
    : 'Three tins, three customers';
  // Without a colour left the button goes, so its handler cannot look up a fourth one.
  element('done').hidden = !colour;
  if (colour) element('wanted').style.background = `rgb(${colour.rgb})`;
  mix();
}

function mix() {
  element('mixed').style.background = `rgb(${sliders.map(({ value }) => value)})`;
}

element('done').onclick = () => {
  const { rgb } = colours[scores.length];
  // The channel that is furthest off decides. For Terracotta, sliders at 200, 90 and 70 differ by
  // 4, 12 and 2, so the distance is 12 and the score 88.
  const distance = Math.max(...sliders.map(({ value }, index) => Math.abs(value - rgb[index])));
  const score = Math.max(0, Math.round(100 - distance));
  scores.push(score);
  element('verdict').textContent =
    score > 80
      ? '“That’s it!”'
      : score > 60
        ? '“Nearly. I’ll take it.”'
        : '“Hm. Could you try again next time?”';
  keep('cmi.suspend_data', JSON.stringify(scores));
  if (scores.length === colours.length) {
    // Scores of 88, 70 and 40 give a mean of 66, which passes.
    const mean = Math.round(scores.reduce((sum, one) => sum + one, 0) / scores.length);
    keep('cmi.core.score.min', 0);
    keep('cmi.core.score.max', 100);
    keep('cmi.core.score.raw', mean);
    keep('cmi.core.lesson_status', mean >= 60 ? 'passed' : 'completed');
  }
  api?.LMSCommit('');
  // The session closes after the last commit, since nothing can be stored once it is finished.
  if (scores.length === colours.length) api?.LMSFinish('');
  show();
};
for (const slider of sliders) slider.oninput = mix;
show();
