/** Tests stand beside the code. The client's run as in a browser, the platform's as in Node. */
const tests = (displayName, preset, folders, options) => ({
  displayName,
  preset,
  ...options,
  // These packages come as modules that Node's `require` does not read.
  transformIgnorePatterns: [
    '/node_modules/(?!((jest-)?react-native|@react-native|expo|@expo|@react-navigation|@noble)/?)',
  ],
  roots: folders.map((folder) => `<rootDir>/${folder}`),
  testMatch: ['**/*.test.{ts,tsx}'],
});

module.exports = {
  projects: [
    tests('client', 'jest-expo/web', ['src', 'packages'], {
      testEnvironment: './scripts/testEnvironment.js',
      globals: { IS_REACT_ACT_ENVIRONMENT: true, IS_REACT_NATIVE_TEST_ENVIRONMENT: true },
    }),
    tests('server', 'jest-expo/node', ['server']),
  ],
};
