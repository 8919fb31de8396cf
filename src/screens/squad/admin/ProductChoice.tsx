/*
 * Shows one checkbox per product of the contest and saves the checked ones to the question. The
 * contest in the store decides which products are offered, while the question decides which start
 * out checked. Toggling changes only local state; nothing is sent until the save button calls
 * `updateQuestion` with the whole selection.
 */
import {useState} from 'react';
import {View} from 'react-native';

import {PressableOpacity, PrimaryButton, Text} from '@/components';
import type {ProductKey} from '@/constants/edition';
import {NagAlertTypes} from '@/constants/presentation';
import {QuestionStatus, type ContestRenderTypes} from '@/constants/schema';
import {i18nService, t} from '@/i18n';
import {showNagAlert} from '@/navigation';
import {useUpdateQuestion} from '@/operations';
import type {OpenEnum, SquadQuestion} from '@/services/records';
import {selectContest, useReduxSelector} from '@/store';
import {COLORS, createThemedStyles, scaledWidth, Typography, wp} from '@/theme';

import {ProductLogos} from './ProductLogos';

const {styles} = createThemedStyles({
  base: {
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'center',
      width: wp(97.5),
      paddingVertical: scaledWidth(8),
      backgroundColor: COLORS.BASE_BACKGROUND,
    },
    toggles: {flex: 3.25, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-evenly'},
    toggle: {alignItems: 'center', justifyContent: 'flex-end', gap: scaledWidth(4)},
    label: {...Typography.BODY, fontSize: scaledWidth(12), textAlign: 'center'},
    save: {flex: 1, paddingHorizontal: 0},
    saveLabel: {fontSize: scaledWidth(12), textAlign: 'center'},
  },
});

/**
 * Shared by all renders, so that a missing list doesn't become a new array each time. As
 * `never[]`, it fits any list type.
 */
const noProducts: never[] = [];

/**
 * Without a translation, the label is the key split at its hyphens: "a-b" becomes "a" above "b".
 */
const getProductLabel = (product: string) => {
  const key = `products.${product}`;
  return i18nService.exists({key}) ? t(key) : product.replaceAll('-', '\n');
};

/**
 * Ignores order, because toggling a product off and on again moves it to the end: ['a', 'b'] and
 * ['b', 'a'] count as the same.
 */
const haveSameItems = (first: string[], second: string[]) =>
  first.every(item => second.includes(item)) && second.every(item => first.includes(item));

type Props = {question: SquadQuestion; contestRenderType: ContestRenderTypes};

/** Lets operators choose which editions show a question. */
export function ProductChoice({question, contestRenderType}: Props) {
  const {_id: questionId, contestId, status, productIds = noProducts} = question;
  const contest = useReduxSelector(selectContest({contestId, contestRenderType}));
  // Without a loaded contest, or with one that has no `productIds`, the list is empty and no
  // checkboxes appear.
  const contestProducts = (contest && 'productIds' in contest && contest.productIds) || noProducts;
  // Starts from the question's saved products. A saved product that the contest doesn't offer has
  // no checkbox, but stays in the selection and is sent again on save.
  const [selectedProducts, setSelectedProducts] = useState<OpenEnum<ProductKey>[]>(productIds);
  const {updateQuestion, isLoading} = useUpdateQuestion();

  const toggle = (product: OpenEnum<ProductKey>) => {
    // Adding is allowed in every status; only removal depends on the question's status below.
    if (!selectedProducts.includes(product)) {
      setSelectedProducts([...selectedProducts, product]);
      return;
    }
    // An edition can't be removed once its players can see the question.
    if (status !== QuestionStatus.created) {
      showNagAlert({type: NagAlertTypes.WARNING, i18nKey: 'products.cantRemoveFromNonCreated'});
      return;
    }
    setSelectedProducts(selectedProducts.filter(selected => selected !== product));
  };

  return (
    <View style={styles.row}>
      <View style={styles.toggles}>
        {contestProducts.map(product => {
          const isSelected = selectedProducts.includes(product);
          const color = isSelected ? COLORS.PRIMARY_TEXT : COLORS.DISABLE;
          return (
            <PressableOpacity
              key={product}
              accessibilityRole="checkbox"
              aria-checked={isSelected}
              activeOpacity={1}
              onPress={() => toggle(product)}
              style={styles.toggle}
            >
              <ProductLogos product={product} width={scaledWidth(50)} color={color} />
              <Text style={[styles.label, {color}]}>{getProductLabel(product)}</Text>
            </PressableOpacity>
          );
        })}
      </View>
      <PrimaryButton
        text={'Save\n Product Ids '}
        disabled={isLoading || haveSameItems(selectedProducts, productIds)}
        onPress={() =>
          void updateQuestion({contestId, questionId, questionUpdate: {productIds: selectedProducts}})
        }
        style={styles.save}
        textStyle={styles.saveLabel}
      />
    </View>
  );
}
