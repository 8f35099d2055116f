module.exports = (api) => {
  api.cache(true);
  return {
    presets: [['babel-preset-expo', { decorators: false }]],
    plugins: [['@babel/plugin-proposal-decorators', { version: '2023-11' }]],
  };
};
