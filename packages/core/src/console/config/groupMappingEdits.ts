/*
 * Builds the local actions that add, change and remove group mapping cases and their conditions.
 * Nothing is altered here: each payload says which case, which position and which value are meant,
 * and localThunk passes the action on. Edits of a condition carry a whole case, because that case
 * may have just been made.
 */
import {
  ADD_GROUP_MAPPING_CASE,
  ADD_GROUP_MAPPING_CASE_CONDITION,
  REMOVE_GROUP_MAPPING_CASE,
  REMOVE_GROUP_MAPPING_CASE_CONDITION,
  UPDATE_GROUP_MAPPING_CASE,
  UPDATE_GROUP_MAPPING_CASE_CONDITION_FIELD,
  UPDATE_GROUP_MAPPING_CASE_CONDITION_VALUES,
} from '../../state/actionTypes';
import type { Maybe } from '../ids';
import { localThunk } from '../localThunk';
import { createDefaultGroupMappingCaseCondition, createGroupMappingCaseFromGroupId } from './groupMappings';
import type { GroupMappingCase } from './records';

/**
 * The new case already holds one blank condition.
 */
export const addGroupMappingsCase = (groupId: string) =>
  localThunk({ type: ADD_GROUP_MAPPING_CASE, payload: { case: createGroupMappingCaseFromGroupId(groupId) } });

export const removeGroupMappingsCase = (caseId: string) =>
  localThunk({ type: REMOVE_GROUP_MAPPING_CASE, payload: { caseId } });

export const updateGroupMappingsCase = (mapping: GroupMappingCase) =>
  localThunk({ type: UPDATE_GROUP_MAPPING_CASE, payload: { case: mapping } });

// Conditions. A group that has no case yet gets one with its first edit

const caseOrNew = (mapping: Maybe<GroupMappingCase>, groupId: string) =>
  mapping ?? createGroupMappingCaseFromGroupId(groupId);

/**
 * When the group has no case, the new one brings its own blank condition, and the payload carries
 * another with a different _id.
 */
export const addGroupMappingsCaseCondition = (mapping: Maybe<GroupMappingCase>, groupId: string) =>
  localThunk({
    type: ADD_GROUP_MAPPING_CASE_CONDITION,
    payload: { condition: createDefaultGroupMappingCaseCondition(), case: caseOrNew(mapping, groupId) },
  });

/**
 * The condition is addressed by position, so the index must belong to the list as it stands when
 * the action is handled.
 */
export const removeGroupMappingsCaseCondition = (caseId: string, conditionIndex: number) =>
  localThunk({ type: REMOVE_GROUP_MAPPING_CASE_CONDITION, payload: { caseId, conditionIndex } });

/**
 * A mapping that exists is passed on as it is, and groupId is then unused. A case made here has a
 * single condition, so only index 0 exists in it.
 */
export const updateGroupMappingsCaseConditionField = (
  groupId: string,
  mapping: Maybe<GroupMappingCase>,
  conditionIndex: number,
  value: string,
) =>
  localThunk({
    type: UPDATE_GROUP_MAPPING_CASE_CONDITION_FIELD,
    payload: { case: caseOrNew(mapping, groupId), conditionIndex, value },
  });

export const updateGroupMappingsCaseConditionValues = (
  groupId: string,
  mapping: Maybe<GroupMappingCase>,
  conditionIndex: number,
  value: readonly unknown[],
) =>
  localThunk({
    type: UPDATE_GROUP_MAPPING_CASE_CONDITION_VALUES,
    payload: { case: caseOrNew(mapping, groupId), conditionIndex, value },
  });
