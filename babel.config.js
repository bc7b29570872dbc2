/** Takes each function of date-fns from its own file: the library's index runs all 249 of them at every start. */
const dateFunctions = ({ types }) => ({
  visitor: {
    ImportDeclaration(path) {
      const { source, specifiers, importKind } = path.node;
      if (source.value !== 'date-fns' || importKind === 'type') return;
      path.replaceWithMultiple(
        specifiers.map((specifier) =>
          types.importDeclaration([specifier], types.stringLiteral(`date-fns/${specifier.imported.name}`)),
        ),
      );
    },
  },
});

module.exports = (api) => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    plugins: [dateFunctions],
    // Jest runs CommonJS, where `import()` doesn't exist.
    env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
  };
};
