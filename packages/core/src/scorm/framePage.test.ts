import { runInNewContext } from 'node:vm';
import { expect, test } from 'vitest';
import { buildFramePage, generateApiAsJavascript } from './framePage';
import { readScormMessage } from './messages';
import type { ScormInput } from './prefilledData';

type Api = Readonly<Record<string, (...args: unknown[]) => string>>;

/** Runs the script as a browser would: up to the first thing that closes its element. */
function openPage(input: ScormInput) {
  const posted: string[] = [];
  const window = {
    API: {} as Api,
    API_1484_11: {} as Api,
    postMessage() {},
    ReactNativeWebView: { postMessage: (text: string) => posted.push(text) },
  };
  runInNewContext(
    generateApiAsJavascript(input)
      .split(/<\/?script/i)[1]
      .slice(1),
    { window },
  );
  return { old: window.API, api: window.API_1484_11, heard: () => posted.map(readScormMessage) };
}

const HOSTILE = `</script><!-- "it's" \\ \n \u2028 $1`;

test.each<[ScormInput, string, string]>([
  [{}, 'cmi.completion_status', 'unknown'],
  [{}, 'cmi.core.completion_status', ''],
  [{}, 'constructor', ''],
  [{ completion_status: null, lesson_location: null }, 'cmi.location', ''],
  [{ lesson_location: 0 }, 'cmi.location', '0'],
  [{ lesson_location: 'p. 3', suspend_data: 'x' }, 'cmi.entry', 'ab-initio'],
  [{ lesson_location: 'p. 3' }, 'cmi.core.lesson_location', 'p. 3'],
  [{ completion_status: 'passed' }, 'cmi.core.lesson_status', 'passed'],
  [{ completion_status: 'failed' }, 'cmi.core.lesson_status', ''],
  [{ success_status: 'failed' }, 'cmi.success_status', 'failed'],
  [{ alias: HOSTILE }, 'cmi.learner_name', HOSTILE],
  [{ suspend_data: HOSTILE }, 'cmi.suspend_data', HOSTILE],
  [{ suspend_data: '11101001000100101110100' }, 'cmi.suspend_data', '11101001000100101110100'],
  [{ suspend_data: '[1, 2' }, 'cmi.suspend_data', '[1, 2'],
  [
    { suspend_data: '{"b": "a \\" b", "1": 12345678901234567891}' },
    'cmi.core.suspend_data',
    '{"b":"a \\" b","1":12345678901234567891}',
  ],
])('opened with %j, %s reads %j', (input, key, value) => {
  const { old, api } = openPage(input);
  expect([old.LMSGetValue(key), api.GetValue(key)]).toEqual([value, value]);
});

test('what a package writes reaches the app as it is, and reads back as text; only two calls end the run', () => {
  const { old, api, heard } = openPage({ suspend_data: 'before' });
  const answers = [old.LMSSetValue('cmi.suspend_data', '50% of %41'), api.SetValue('cmi.location', 0)];
  expect([api.GetValue('cmi.suspend_data'), old.LMSGetValue('cmi.location')]).toEqual(['50% of %41', '0']);
  answers.push(old.LMSFinish(''), old.LMSTerminate(''), api.Terminate(''));
  expect(new Set(answers)).toEqual(new Set(['true']));
  expect(heard()).toEqual([
    { kind: 'write', key: 'cmi.suspend_data', value: '50% of %41' },
    { kind: 'write', key: 'cmi.location', value: 0 },
    { kind: 'end' },
    { kind: 'end' },
  ]);
});

test('a message may come percent-encoded, or be about something else', () => {
  const end = encodeURIComponent('{"type":"SCORM_DRIVER_CALL","method":"Terminate"}');
  expect([end, 'null', '{"method":"Terminate"}'].map((text) => readScormMessage(text).kind)).toEqual([
    'end',
    'other',
    'other',
  ]);
  expect(() => readScormMessage('100%')).toThrow();
});

test('no address gets out of its script', () => {
  const page = buildFramePage({}, { baseUrl: '</script><b>', indexName: '</script><b>' });
  expect(page).not.toContain('<b>');
});
