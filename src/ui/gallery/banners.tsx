/*
 * Shows the passing alert that drops down and the banners that stay on the page. The alert is not
 * drawn from state: a press on a button calls `alert` through a ref to the one DropDownComponent,
 * with the button's own type, while the banners simply take their text and status as props.
 */
import { useRef } from 'react';
import { View } from 'react-native';
import { Button } from '../Button';
import { Banner } from '../banners/Banner';
import { DropDownComponent } from '../banners/DropDownComponent';
import type { AlertType, DropDown } from '../notify';
import { colors } from '../theme/colors';
import { State } from './State';
import type { GallerySection } from './section';

/**
 * Each type makes one button and is also its key and label, so a type added here needs no other
 * change.
 */
const types: AlertType[] = ['error', 'info', 'success', 'warn'];

const Banners = () => {
  // Null until DropDownComponent has mounted, hence the `?.` at the call, which lets an earlier
  // press pass without effect.
  const dropDown = useRef<DropDown>(null);
  return (
    <>
      <State name="DropDownComponent: press to show" height={160}>
        <View style={{ flex: 1, flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-around' }}>
          {types.map((type) => (
            <Button
              look="ios"
              key={type}
              label={type}
              backgroundColor={colors.deepBlue}
              width={80}
              onPress={() => dropDown.current?.alert(type, 'The school is closed that day', '')}
            />
          ))}
        </View>
        <DropDownComponent ref={dropDown} />
      </State>
      <State name="Banner: info, warning">
        <Banner status="info" text="This absence is waiting for approval." style={{ marginBottom: 8 }} />
        <Banner status="warning" text="This absence may qualify for family and medical leave." />
      </State>
    </>
  );
};

export const bannersGallery: GallerySection = {
  title: 'Banners',
  ios: () => <Banners />,
  android: () => <Banners />,
};
