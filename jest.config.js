const { workers } = require('./scripts/workers');

/** Unit tests stand beside the code. The client's run as in a browser, the platform's as in Node. */
const tests = (displayName, preset, folders, options) => ({
  displayName,
  preset,
  ...options,
  // These packages come as modules that Node's `require` does not read.
  transformIgnorePatterns: [
    '/node_modules/(?!((jest-)?react-native|@react-native|expo|@expo|@react-navigation|@noble|mobx|qr)/?)',
  ],
  roots: folders.map((folder) => `<rootDir>/${folder}`),
  testMatch: ['**/*.test.{ts,tsx}'],
});

/** The whole client with the files of one kind of phone. */
function phone(system) {
  const preset = `jest-expo/${system}`;
  const scripts = '\\.[jt]sx?$';
  const [transformer, options] = require(`${preset}/jest-preset`).transform[scripts];
  return tests(system, preset, ['phones'], {
    testEnvironment: './phones/environment.js',
    setupFilesAfterEnv: ['./phones/fakes.ts'],
    // `npm install` writes that page, too, unless it was told to run no scripts.
    globalSetup: './scripts/pdfViewer.ts',
    // Not in Babel's own configuration: the bundler needs `import()` as it is.
    transform: { [scripts]: [transformer, { ...options, plugins: ['@babel/plugin-transform-dynamic-import'] }] },
  });
}

module.exports = {
  // More are no faster, and ending all at once they take so long that Jest suspects a leak.
  maxWorkers: workers(0.5, 1.5),
  // Three times what the longest needs on a very busy machine. The phones' tests have a limit of their own.
  testTimeout: 30_000,
  projects: [
    tests('client', 'jest-expo/web', ['src', 'packages'], {
      testEnvironment: './scripts/testEnvironment.js',
      globals: { IS_REACT_ACT_ENVIRONMENT: true, IS_REACT_NATIVE_TEST_ENVIRONMENT: true },
    }),
    tests('server', 'jest-expo/node', ['server', 'scripts']),
    phone('android'),
    phone('ios'),
  ],
};
