/**
 * Marks what React exports as a module. Without that each of a hundred libraries copies all of it while it loads, which
 * was a sixth of a start's work on a phone. So this is imported before any of them.
 */
const React = require('react');

Object.assign(React, { __esModule: true, default: React });
