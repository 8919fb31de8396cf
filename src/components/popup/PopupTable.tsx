import {View} from 'react-native';

import {TextWrapper} from '@/components/text/TextWrapper';

import {styles} from './Popup.styles';

/** Two columns: a row for each line of the text, its cells parted by a tab. */
export function PopupTable({text}: {text: string}) {
  return text.split('\n').map((line, index) => {
    const [first, second] = line.split('\t');
    return (
      <View key={index} style={[styles.row, index % 2 ? styles.evenRow : styles.oddRow]}>
        <TextWrapper style={styles.cell}>{first}</TextWrapper>
        {Boolean(second) && <TextWrapper style={[styles.cell, styles.lastCell]}>{second}</TextWrapper>}
      </View>
    );
  });
}
