import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { phoneDigits } from '@/foundation/format/number';
import { strings } from '@/foundation/strings';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { ScrolledContent } from '@/ui/page/ScrolledContent';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { FraudField } from './FraudField';
import { useFraudSearch } from './useFraudSearch';

/** Looks up whether an account or phone number was reported for fraud. */
export const MessageDetailProductFraudInquiryScreen = observer(
  function MessageDetailProductFraudInquiryScreen() {
    const { search, isSearching } = useFraudSearch();
    const [isTypingPhone, setIsTypingPhone] = useState(false);
    return (
      <ScrolledPage title={strings.view_fraud_history}>
        <ScrolledContent isTypingAtEnd={isTypingPhone} style={styles.content}>
          <CustomText style={styles.text}>{strings.fraud_inquiry_description}</CustomText>
          <FraudField
            label={strings.bank_account_number}
            placeholder={strings.input_bank_account_placeholder}
            search={(digits) => search('account', digits)}
            isSearching={isSearching}
          />
          <FraudField
            label={strings.cell_phone}
            placeholder={strings.input_phone_number_placeholder}
            digitsOf={phoneDigits}
            search={(digits) => search('phone', digits)}
            isSearching={isSearching}
            onTyping={setIsTypingPhone}
          />
        </ScrolledContent>
      </ScrolledPage>
    );
  },
);

const styles = StyleSheet.create({
  content: { gap: 32, paddingTop: 12, paddingHorizontal: 20 },
  text: { ...typeScale.body, color: colors.$txt_secondary },
});
