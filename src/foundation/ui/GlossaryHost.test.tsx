import { Stack } from 'expo-router';
import { act, fireEvent, renderRouter, screen, testRouter } from 'expo-router/testing-library';
import { useState } from 'react';
import { Modal, Pressable, View } from 'react-native';
import { type GlossaryTerm, useGlossary } from '@/foundation/glossaryStore';
import { i18n } from '@/i18n/i18n';
import { GlossaryHost } from './GlossaryHost';

const HIDDEN = { includeHiddenElements: true };
const sheets = () => screen.queryAllByRole('heading', HIDDEN).map((term) => term.props.children);
const open = (term: GlossaryTerm) => act(() => useGlossary.getState().open(term));

function MapScreen() {
  const [report, setReport] = useState(false);
  return (
    <View>
      <Pressable aria-label="report" onPress={() => setReport((shown) => !shown)} />
      <GlossaryHost />
      <Modal visible={report}>
        <GlossaryHost />
      </Modal>
    </View>
  );
}

beforeEach(async () => {
  await i18n.changeLanguage('en');
  await renderRouter({
    _layout: () => <Stack screenOptions={{ headerShown: false }} />,
    index: MapScreen,
    card: () => <GlossaryHost />,
  });
});

it('explains one term at a time, with the text of the point sheet where both use the term', async () => {
  expect(sheets()).toEqual([]);
  await open('epoch');
  await open('pointRefresh.lowTide');
  expect(sheets()).toEqual([i18n.t('pointRefresh.lowTide.badge.label')]);
  expect(screen.getByText(i18n.t('pointRefresh.lowTide.badge.caption'))).toBeTruthy();
});

it('opens only in the topmost modal, and closes with it', async () => {
  await fireEvent.press(screen.getByLabelText('report'));
  await open('epoch');
  expect(sheets()).toEqual(['EPOCH']);
  await fireEvent.press(screen.getByLabelText('report', HIDDEN));
  expect(sheets()).toEqual([]);
  await open('formation');
  expect(sheets()).toEqual(['FORMATION']);
});

it('closes the term when another screen opens', async () => {
  await open('epoch');
  await testRouter.push('/card');
  expect(sheets()).toEqual([]);
  await open('locality');
  expect(sheets()).toEqual(['LOCALITY']);
  await testRouter.back();
  expect(sheets()).toEqual([]);
  await open('epoch');
  expect(sheets()).toEqual(['EPOCH']);
});
