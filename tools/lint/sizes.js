// The lint rule `theme/sizes`: reports sizes that are calculated only once, when a module loads. They would be wrong
// after the window is resized. Only styles that are created with the following functions are recalculated.
const resizingStyleFunctions = ['createThemedStyles', 'createSharedStyles'];
const sizeFunctions = ['scaledWidth', 'wp', 'hp'];

const getAncestors = node => (node.parent ? [node.parent, ...getAncestors(node.parent)] : []);
const isFunction = ({type}) => /Function/.test(type);
const isResizingStyle = ({type, callee}) =>
  type === 'CallExpression' && resizingStyleFunctions.includes(callee.name);

const sizes = {
  create(context) {
    const {sourceCode} = context;

    /** Returns whether the value is part of a resizing style, or of a constant that only these styles use. */
    function isUsedOnlyInStyles(node) {
      const ancestors = getAncestors(node);
      if (ancestors.some(isResizingStyle)) return true;
      const declaration = ancestors.find(({type}) => type === 'VariableDeclarator');
      const isExported = ancestors.some(({type}) => type === 'ExportNamedDeclaration');
      if (!declaration || isExported || ancestors.some(isFunction)) return false;
      return sourceCode
        .getDeclaredVariables(declaration)
        .every(({references}) =>
          references.every(({init, identifier}) => init || isUsedOnlyInStyles(identifier)),
        );
    }

    return {
      CallExpression(node) {
        if (!sizeFunctions.includes(node.callee.name)) return;
        if (getAncestors(node).some(isFunction) || isUsedOnlyInStyles(node)) return;
        context.report({
          node,
          message:
            "Calculate this size in createThemedStyles or while rendering. Here, it doesn't change with the size of the window.",
        });
      },
    };
  },
};

module.exports = {meta: {name: 'theme'}, rules: {sizes}};
