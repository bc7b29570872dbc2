/*
 * Tells the machine what to load once the page is in front: the absence with the given id, or a
 * new one in the chosen organisation. A press in the list only sets the choice, and the effect
 * then dispatches it, so editing and creating take the same path.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { usePageEnd } from '#/ui/page/usePageEnd';
import { AbsenceFormOption } from '#/ui/redesign/AbsenceFormOption';
import { colorsV2 } from '#/ui/theme/colors';
import { AbsenceLoadingParameters, AbsenceV2Action } from '../machine';
import { AbsenceHeader } from '../screen/AbsenceHeader';
import { AbsenceScreenWrapper } from '../screen/AbsenceScreenWrapper';
import { AbsenceTitleArg } from '../screen/AbsenceTitleArg';
import { type AbsenceOrgChoice, selectAbsenceOrgChoices } from './absenceOrgChoices';
import { Loading } from './Loading';

/** Says which absence is wanted. People who work in several organisations choose where a new one is. */
export function Idle({ absenceId }: { absenceId?: string | null }) {
  const dispatch = useAppDispatch();
  const choices = useAppSelector(selectAbsenceOrgChoices);
  // A single organisation leaves nothing to ask, so it is chosen from the start.
  const [chosen, choose] = useState<AbsenceOrgChoice | undefined>(choices.length === 1 ? choices[0] : undefined);
  const isPersonKnown = useAppSelector(({ user }) => user.user !== null);
  const end = usePageEnd();

  // Behind other pages it has yet to be told what to open.
  const isInFront = useIsFocused();
  useEffect(() => {
    // Coming to the front changes isInFront and runs the effect again, so the request is only put
    // off.
    if (!isInFront) return;
    // The id goes first. Someone with a single organisation has a choice set already, and would
    // otherwise get a new absence in place of the one to edit.
    if (absenceId) {
      dispatch(AbsenceV2Action.reactProvidedParameters(AbsenceLoadingParameters.edit({ absenceId })));
    } else if (chosen) {
      const { employeeId, orgId } = chosen;
      dispatch(AbsenceV2Action.reactProvidedParameters(AbsenceLoadingParameters.create({ employeeId, orgId })));
    }
  }, [isInFront, absenceId, chosen, dispatch]);

  // Until the person is known, an empty list of choices says nothing about where they work. The
  // return stands below the hooks, which have to run in the same order on each render.
  if (!isPersonKnown) return <Loading isCreate={!absenceId} />;
  if (absenceId || chosen || choices.length === 0) return null;
  return (
    <View style={styles.page}>
      <AbsenceHeader />
      <AbsenceScreenWrapper title={AbsenceTitleArg.simple({ title: t('Select organization') })}>
        <ScrollView contentContainerStyle={{ paddingBottom: end }}>
          {choices.map((choice) => (
            <AbsenceFormOption key={choice.orgId} label={choice.orgName ?? ''} onPress={() => choose(choice)} />
          ))}
        </ScrollView>
      </AbsenceScreenWrapper>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colorsV2.white } });
