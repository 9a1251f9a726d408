/*
 * Gives the gallery's pages a common frame: a header with a back button over scrolling content,
 * divided into titled sections.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BackButton } from '../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../main/components/headers/HeaderTitle';
import { SectionTitle } from '../main/components/rows/SectionTitle';
import { Metrics } from '../main/theme';

/**
 * The header stays put while the children scroll. With "handled", a tap on a button works at once
 * while the keyboard is open, instead of only closing it.
 */
export function GalleryPage({ title, children }: { title: string; children: ReactNode }) {
  return (
    <>
      <CustomizableSceneHeader leftSection={<BackButton />} centerSection={<HeaderTitle text={title} />} />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {children}
      </ScrollView>
    </>
  );
}

interface SpecimenProps {
  name: string;
  /** Components that leave the margins to their screen. */
  inset?: boolean;
  children: ReactNode;
}

/** A component, or several of a kind, below their name. */
export function Specimen({ name, inset = false, children }: SpecimenProps) {
  // When inset is false the expression yields false, which React Native ignores as a style, so the
  // children span the full width.
  return (
    <View>
      <SectionTitle text={name} />
      <View style={inset && styles.inset}>{children}</View>
    </View>
  );
}

/**
 * The flex-start in inset lets children keep their own width, where a column would stretch them.
 */
const styles = StyleSheet.create({
  content: { paddingBottom: Metrics.xxxlargeMargin },
  inset: { alignItems: 'flex-start', gap: Metrics.smallMargin, paddingHorizontal: Metrics.xregularMargin },
});
