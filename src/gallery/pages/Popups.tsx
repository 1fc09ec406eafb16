import { useNavigation } from '@react-navigation/native';
import { strings } from '@/i18n/locale';
import { POPUPS } from '@/services/constants/app';
import { GENERIC_ERROR_SCREEN } from '@/services/routes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { usePopupHandler } from '@/ui/sheets/usePopupHandler';
import { Sample, Samples } from '../Sample';

const { FFHowTo, FFPromo, FFConfirm, BundleOfferPromo } = POPUPS;
const sheets = [FFPromo, FFHowTo, FFConfirm];

/** One popup at a time: three sheets and one element of the screen share a queue. */
export const Popups = () => {
  const navigation = useNavigation<any>();
  const { openPopup, closePopup, popupClosed, bindRef, currentStatePopup } = usePopupHandler();

  return (
    <Samples>
      <Button
        text="All at once"
        testID="all"
        onPress={() => [...sheets, BundleOfferPromo, FFHowTo].forEach(popup => openPopup(popup))}
      />
      <Button
        text="After the screen is covered"
        testID="covered"
        onPress={() => {
          navigation.navigate(GENERIC_ERROR_SCREEN);
          setTimeout(() => openPopup(FFPromo), 500);
        }}
      />
      {currentStatePopup === BundleOfferPromo.key && (
        <Sample name={currentStatePopup}>
          <AppText>{strings('whoops')}</AppText>
          <Button text="Close" testID="closeElement" onPress={() => closePopup(BundleOfferPromo)} />
        </Sample>
      )}
      {sheets.map(popup => (
        <BottomSheet key={popup.key} ref={sheet => bindRef(sheet, popup)} onClose={popupClosed}>
          <AppText testID={popup.key}>{popup.key}</AppText>
          <Button text="Close" testID={`close${popup.key}`} onPress={() => closePopup(popup)} />
          <Button
            text="FFConfirm first"
            testID={`force${popup.key}`}
            onPress={() => openPopup(FFConfirm, { forceOpen: true })}
          />
        </BottomSheet>
      ))}
    </Samples>
  );
};
