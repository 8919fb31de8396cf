import {View} from 'react-native';

import {TextWrapper} from '@/components/text/TextWrapper';

import {styles} from './Popup.styles';

/** Two-column table. Each line of `text` is a row, with a tab between the cells. */
export function PopupTable({text}: {text: string}) {
  return text.split('\n').map((line, index) => {
    const [firstCell, secondCell] = line.split('\t');
    return (
      <View key={index} style={[styles.row, index % 2 ? styles.evenRow : styles.oddRow]}>
        <TextWrapper style={styles.cell}>{firstCell}</TextWrapper>
        {Boolean(secondCell) && (
          <TextWrapper style={[styles.cell, styles.lastCell]}>{secondCell}</TextWrapper>
        )}
      </View>
    );
  });
}
