export interface Place {
  readonly ward: string;
  readonly district: string;
  readonly province: string;
  readonly lat: number;
  readonly lng: number;
}

/** Of some only the address is known. */
export type AddressedPlace = Omit<Place, "lat" | "lng"> & { readonly lat: number | null; readonly lng: number | null };

const place = (ward: string, district: string, province: string, lat: number, lng: number): Place => ({
  ward,
  district,
  province,
  lat,
  lng,
});

/** Where people need help, by the word under which campaigns and posts name them. */
export const PLACES = {
  "Tà Tổng": place("xã Tà Tổng", "huyện Mường Tè", "Lai Châu", 22.302, 102.604),
  "Nậm Chà": place("xã Nậm Chà", "huyện Nậm Nhùn", "Lai Châu", 22.249, 102.935),
  "Phìn Hồ": place("xã Phìn Hồ", "huyện Sìn Hồ", "Lai Châu", 22.297, 103.243),
  "Sín Chéng": place("xã Sín Chéng", "huyện Si Ma Cai", "Lào Cai", 22.661, 104.237),
  "Y Tý": place("xã Y Tý", "huyện Bát Xát", "Lào Cai", 22.651, 103.607),
  "Lũng Cú": place("xã Lũng Cú", "huyện Đồng Văn", "Hà Giang", 23.363, 105.316),
  "Sủng Trái": place("xã Sủng Trái", "huyện Đồng Văn", "Hà Giang", 23.191, 105.208),
  "Tát Ngà": place("xã Tát Ngà", "huyện Mèo Vạc", "Hà Giang", 23.079, 105.462),
  "Mường Lống": place("xã Mường Lống", "huyện Kỳ Sơn", "Nghệ An", 19.519, 104.345),
  "Tri Lễ": place("xã Tri Lễ", "huyện Quế Phong", "Nghệ An", 19.606, 104.719),
  "Hướng Lập": place("xã Hướng Lập", "huyện Hướng Hóa", "Quảng Trị", 16.911, 106.573),
  "Hải Lăng": place("xã Hải Dương", "huyện Hải Lăng", "Quảng Trị", 16.735, 107.331),
  "Trà Leng": place("xã Trà Leng", "huyện Nam Trà My", "Quảng Nam", 15.272, 108.021),
  "Đăk Choong": place("xã Đăk Choong", "huyện Đăk Glei", "Kon Tum", 15.151, 107.813),
  "Măng Cành": place("xã Măng Cành", "huyện Kon Plông", "Kon Tum", 14.672, 108.251),
  "Ia Mơ": place("xã Ia Mơ", "huyện Chư Prông", "Gia Lai", 13.478, 107.541),
  "Kông Chro": place("thị trấn Kông Chro", "huyện Kông Chro", "Gia Lai", 13.791, 108.521),
  "Bình Đại": place("xã Thạnh Phước", "huyện Bình Đại", "Bến Tre", 10.098, 106.729),
  "Thạnh Phú": place("xã Thạnh Hải", "huyện Thạnh Phú", "Bến Tre", 9.862, 106.634),
  "Tri Tôn": place("xã Ô Lâm", "huyện Tri Tôn", "An Giang", 10.341, 104.961),
  "An Phú": place("xã Vĩnh Hội Đông", "huyện An Phú", "An Giang", 10.819, 105.061),
  "Năm Căn": place("xã Tam Giang", "huyện Năm Căn", "Cà Mau", 8.764, 105.031),
  "Đất Mũi": place("xã Đất Mũi", "huyện Ngọc Hiển", "Cà Mau", 8.621, 104.737),
  "Hà Nội": place("phường Phương Mai", "quận Đống Đa", "Hà Nội", 21.003, 105.839),
  "Sài Gòn": place("phường 12", "quận 5", "Thành phố Hồ Chí Minh", 10.757, 106.659),
} satisfies Record<string, Place>;

export type PlaceName = keyof typeof PLACES;

export function addressOf({ ward, district, province }: AddressedPlace): string {
  return [ward, district, province].map((part) => part[0]!.toUpperCase() + part.slice(1)).join(", ");
}
