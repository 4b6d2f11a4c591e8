// Which modules a bundle holds, and which of them have run. In a release bundle they have numbers, not names.

type Factory = (...args: unknown[]) => unknown;
type Define = (factory: Factory, id: number, dependencies?: object) => void;

interface BundledModule {
  readonly id: number;
  readonly source: string;
  readonly dependencies: readonly unknown[];
  hasRun: boolean;
}

/** How a module exports a table of interface texts, or of extras. */
const TABLE = /(?:"|\b_?e\.)((?:TRANSLATIONS|EXTRAS)_[A-Z_]+)(?:",{enumerable|=(?!=))/;

/** Call it before the bundle runs: it stands between the bundle and the bundle's own way of defining modules. */
export function watchModules() {
  const amendments = new Map<string, (exported: never) => void>();
  const modules = new Map<unknown, BundledModule>();
  let define: Define | undefined;
  const watching: Define = (factory, id, dependencies = []) => {
    const module = { id, source: String(factory), dependencies: Object.values(dependencies), hasRun: false };
    modules.set(id, module);
    const watched: Factory = (...args) => {
      module.hasRun = true;
      factory(...args);
      const [, , , , , exports] = args;
      for (const [name, amend] of amendments) {
        if (Object.hasOwn(Object(exports), name))
          Reflect.apply(amend, null, [Reflect.get(Object(exports), name)]);
      }
    };
    define?.(watched, id, dependencies);
  };
  Object.defineProperty(globalThis, '__d', {
    get: () => watching,
    set: (own: Define) => {
      define = own;
    },
  });

  const load = ({ id }: BundledModule) => Reflect.get(globalThis, '__r')(id);

  function moduleWhere(what: string, fits: (source: string) => boolean): BundledModule {
    const found = [...modules.values()].find(({ source }) => fits(source));
    if (!found) throw new Error(`The bundle lacks ${what}`);
    return found;
  }
  const entry = () => moduleWhere('its entry', (source) => source.includes('loadConsole'));

  function reachedFrom(start: BundledModule, leftOut?: BundledModule): ReadonlySet<BundledModule> {
    const reached = new Set([start]);
    for (const { dependencies } of reached) {
      for (const module of dependencies.map((id) => modules.get(id)))
        if (module && module !== leftOut) reached.add(module);
    }
    return reached;
  }

  return {
    /** Those that the entry reaches only through the console's table, and the table itself. */
    ofConsole(): readonly BundledModule[] {
      const table = moduleWhere(
        'the management console',
        (source) => source.includes('consoleModules') && source.includes('startUp'),
      );
      const ofApp = reachedFrom(entry(), table);
      return [...reachedFrom(table)].filter((module) => !ofApp.has(module));
    },
    /** The names of the tables of texts that have been built. */
    builtTables: (): readonly string[] =>
      [...modules.values()]
        .filter(({ hasRun }) => hasRun)
        .flatMap(({ source }) => TABLE.exec(source)?.[1] ?? [])
        .sort(),
    /** Changes what a module exports under this name, as soon as the module has run. */
    amend: <T>(name: string, change: (exported: T) => void): void => void amendments.set(name, change),
    loadConsole: (): Readonly<Record<string, unknown>> => load(entry()).loadConsole(),
    /** A function of the app, from the first module that exports this name. */
    exported<T>(name: string): T {
      const asExport = new RegExp(`"${name}",{enumerable|\\b_?e\\.${name}=(?!=)`);
      return load(moduleWhere(name, (source) => asExport.test(source)))[name];
    },
  };
}

export type Bundle = ReturnType<typeof watchModules>;
