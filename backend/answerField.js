/*
 * Gives GraphQL a value for a field, so that a resolver is needed only where neither the record
 * nor an id in it answers. The features' resolvers are merged into one table while the module
 * loads, and a field claimed twice stops the start. `answerField` then serves execution as its
 * default resolver.
 */
import { getNamedType, getNullableType, isListType, isNonNullType, isObjectType } from 'graphql';
import * as features from './resolvers/features.js';

const resolvers = {};
for (const answers of Object.values(features)) {
  for (const [type, fields] of Object.entries(answers)) {
    const answeredTwice = Object.keys(fields).find((field) => resolvers[type]?.[field]);
    if (answeredTwice) throw new Error(`Two features answer ${type}.${answeredTwice}`);
    resolvers[type] = { ...resolvers[type], ...fields };
  }
}

const emptyValues = { Boolean: false, Int: 0, Float: 0 };

/** A field is answered by its resolver, by what the record holds, or by the record whose id it holds; else it is empty. */
export function answerField(source, args, context, info) {
  const { fieldName, returnType } = info;
  const typeName = info.parentType.name;
  const resolve = resolvers[typeName]?.[fieldName];
  if (resolve) return resolve(source, args, context);
  if (source?.[fieldName] !== undefined) return source[fieldName];
  // The empty object lets execution go on to the fields of a group such as `vacancy`.
  if (typeName === 'Query' || typeName === 'Mutation') return {};

  const type = getNamedType(returnType);
  const isList = isListType(getNullableType(returnType));
  if (isObjectType(type)) {
    // `locations` is read from `locationIds`; ids without a record drop out of the list.
    if (isList) return findAll(context, type.name, source[`${fieldName.replace(/s$/, '')}Ids`]);
    const id = source[fieldName === 'organization' ? 'orgId' : `${fieldName}Id`];
    return (id && context.district.get(type.name, id)) || null;
  }
  if (isList) return [];
  return isNonNullType(returnType) ? (emptyValues[type.name] ?? '') : null;
}

const findAll = ({ district }, type, ids = []) => ids.map((id) => district.get(type, id)).filter(Boolean);
