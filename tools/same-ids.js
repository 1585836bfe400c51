// A rule for ESLint. The server sends an id as 7 or as "7": compared by ===, one record would be two.
import ts from 'typescript';

const { Null, Number, String, Undefined } = ts.TypeFlags;
const message = 'Compare ids by isSameId: 7 and "7" are one record.';

const kindsOf = (type) => (type?.isUnion() ? type.types : [type]).map((one) => one?.flags);
const mayBeEither = (kinds) =>
  [Number, String].every((wanted) => kinds.some((kind) => kind & wanted));
const isMissing = (kinds) => kinds.every((kind) => kind & (Null | Undefined));

export const sameIds = {
  create(context) {
    const { program, getTypeAtLocation } = context.sourceCode.parserServices;
    return {
      'BinaryExpression[operator=/^[!=]==$/]'(node) {
        const sides = [node.left, node.right].map((side) => kindsOf(getTypeAtLocation(side)));
        if (sides.some(mayBeEither) && !sides.some(isMissing)) context.report({ node, message });
      },
      'CallExpression[callee.property.name=/^(includes|indexOf)$/]'(node) {
        const list = getTypeAtLocation(node.callee.object);
        const entry = program.getTypeChecker().getIndexTypeOfType(list, ts.IndexKind.Number);
        if (mayBeEither(kindsOf(entry))) context.report({ node, message });
      },
    };
  },
};
