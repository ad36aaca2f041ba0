/*
 * Shows a crew's activity, opening date and description. The crew may still be undefined: the
 * activity and the description are then left out and only the date line remains. A tapped link
 * goes from the description into local state, and that state alone decides whether the web view is
 * open.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { getStringDate } from '@/foundation/format/date';
import { strings } from '@/foundation/strings';
import type { CrewData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { LinkedText } from '@/ui/basic/LinkedText';
import { typeScale } from '@/ui/basic/typeScale';
import { ModalWebView } from '@/ui/webview/ModalWebView';

/** The crew's description. Its links open in the web view. */
export function Introduction({ crew }: { crew?: CrewData }) {
  // Undefined means that the web view is closed. Closing clears the address, so tapping the same
  // link again is a change of state and opens it again.
  const [address, setAddress] = useState<string>();
  return (
    <View style={styles.box}>
      <View style={styles.facts}>
        {crew?.activity && (
          <CustomText fontWeight="medium" style={styles.activity}>
            {crew.activity.name}
          </CustomText>
        )}
        <CustomText fontWeight="bold" style={typeScale.detail}>
          {`${strings.open_date} ${getStringDate(crew?.created_at)}`.trim()}
        </CustomText>
      </View>
      {crew?.description ? (
        <LinkedText
          text={crew.description}
          style={styles.text}
          props={{ selectable: true }}
          onPressLink={setAddress}
        />
      ) : null}
      {address && <ModalWebView uri={address} onRequestClose={() => setAddress(undefined)} />}
    </View>
  );
}

/**
 * `overflow: 'hidden'` is there for the rounded corners, as iOS doesn't clip a text's background
 * to its radius otherwise.
 */
const styles = StyleSheet.create({
  box: { gap: 10, paddingHorizontal: 20 },
  facts: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  activity: {
    fontSize: 10,
    lineHeight: 18,
    paddingHorizontal: 6,
    borderRadius: 4,
    overflow: 'hidden',
    color: colors.$gray70,
    backgroundColor: colors.$gray20,
  },
  text: { ...typeScale.card, color: colors.$black },
});
