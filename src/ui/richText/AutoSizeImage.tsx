import { useState } from 'react';
import { Image, View } from 'react-native';

export type AutoSizeImageProps = { src: string; alt?: string };

/** A picture as large as it is, or as wide as there is room. */
export const AutoSizeImage = ({ src, alt }: AutoSizeImageProps) => {
  const [room, setRoom] = useState(0);
  const [size, setSize] = useState({ width: 1, height: 1 });
  const width = Math.min(size.width, room);
  return (
    <View onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}>
      <Image
        source={{ uri: src }}
        alt={alt}
        onLoad={({ nativeEvent }) => setSize(nativeEvent.source)}
        style={{ width, height: (width * size.height) / size.width }}
      />
    </View>
  );
};
