// A rule for ESLint. The server sends an id as 7 or as "7": compared by ===, one record would be two.
import ts from 'typescript';

const { Null, Number, String, Undefined } = ts.TypeFlags;

export const sameIds = {
  create(context) {
    const kindsOf = (node) => {
      const type = context.sourceCode.parserServices.getTypeAtLocation(node);
      return (type.isUnion() ? type.types : [type]).map(({ flags }) => flags);
    };
    const mayBeEither = (kinds) =>
      [Number, String].every((wanted) => kinds.some((kind) => kind & wanted));
    const isMissing = (kinds) => kinds.every((kind) => kind & (Null | Undefined));
    return {
      'BinaryExpression[operator=/^[!=]==$/]'(node) {
        const sides = [node.left, node.right].map(kindsOf);
        if (sides.some(mayBeEither) && !sides.some(isMissing))
          context.report({ node, message: 'Compare ids by isSameId: 7 and "7" are one record.' });
      },
    };
  },
};
