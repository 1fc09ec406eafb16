import { useState } from 'react';
import { Animated, Image, StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { COLOR_BLACK, CONTACT_BOTTOM_BORDER, CONTACT_NAME } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { useOnMount } from '@/ui/hooks/timing';
import type { LatestTransfer } from './useLatestTransfers';

type Props = { list: LatestTransfer[]; isEnabled: boolean; onChoose: (entry: LatestTransfer) => void };

export function LatestTransfers({ list, isEnabled, onChoose }: Props) {
  const [opacity] = useState(() => new Animated.Value(0));
  useOnMount(() => {
    const fading = Animated.timing(opacity, { toValue: 1, duration: 500, useNativeDriver: false });
    fading.start();
    return fading.stop;
  });

  return (
    <Animated.View style={{ opacity }}>
      <AppText style={styles.heading} accessibilityRole="header" testID="TransferLatestTransferID">
        {strings('transfer_latest_transfer')}
      </AppText>
      {list.map(entry => (
        <AppTouchable
          key={entry.index}
          style={styles.row}
          disabled={!isEnabled}
          onPress={() => onChoose(entry)}
          testID="TransferContactViewID"
        >
          <ContactView {...entry} />
        </AppTouchable>
      ))}
    </Animated.View>
  );
}

function ContactView({ displayName = '', hasThumbnail, thumbnailPath }: LatestTransfer) {
  const Somebody = images.svgImages.contactUser;
  return (
    <>
      {hasThumbnail ? (
        <Image source={{ uri: thumbnailPath }} style={styles.thumbnail} />
      ) : (
        <Somebody width={SIZE} height={SIZE} />
      )}
      <AppText
        style={[styles.name, /^[a-z\d]*$/i.test(displayName) && styles.latinName]}
        numberOfLines={1}
        testID="TransferDisplayNameTextID"
      >
        {displayName}
      </AppText>
    </>
  );
}

const SIZE = normalize(26);

const styles = StyleSheet.create({
  heading: {
    marginTop: normalize(18),
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(15),
    color: COLOR_BLACK,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: normalize(12),
    paddingVertical: normalize(10),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: CONTACT_BOTTOM_BORDER,
  },
  thumbnail: { width: SIZE, height: SIZE, borderRadius: SIZE / 2 },
  name: { flexShrink: 1, fontFamily: Gilroy.Medium, fontSize: normalize(13), color: CONTACT_NAME },
  latinName: { fontFamily: Gilroy.Bold, fontSize: normalize(14) },
});
