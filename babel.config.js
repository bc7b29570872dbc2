module.exports = (api) => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    // Jest runs CommonJS, where `import()` doesn't exist.
    env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
  };
};
