/**
 * The menu in its own order. `groups`: categories, the first one colours the picture. `order`: place within a category.
 * `tiles`: width x height with a category chosen, in branch menus, and in the general menu; none = no tile of its own.
 * `allergens`: g gluten, m milk, e egg, s soy, f fish, u mustard, z sesame, h shellfish.
 */
export type Dish = {
  id: number
  en: string
  ar: string
  price: number
  calories: number
  groups: string
  order?: number
  tiles?: string
  icons: string
  allergens?: string
  text: [en: string, ar: string]
}

// prettier-ignore
export const dishes: Dish[] = [
  { id: 101, en: 'Classic Burger', ar: 'برجر كلاسيك', price: 1500, calories: 500, groups: 'burgers', order: 2, tiles: '2x1 2x2 3x1', icons: 'hamburger', allergens: 'gu', text: ['Beef, lettuce, tomato and house sauce in a soft bun', 'لحم بقري وخس وطماطم وصوص البيت في خبز طري'] },
  { id: 102, en: 'Spicy Classic Burger', ar: 'برجر كلاسيك حراق', price: 1600, calories: 510, groups: 'burgers', icons: 'hamburger hot-pepper', allergens: 'gu', text: ['The Classic Burger with red chilli sauce', 'البرجر الكلاسيك مع صوص الفلفل الأحمر'] },
  { id: 103, en: 'Double Burger', ar: 'برجر دبل', price: 2100, calories: 780, groups: 'burgers', order: 3, tiles: '1x1 1x1 2x1', icons: 'hamburger hamburger', allergens: 'gu', text: ['Two beef patties, lettuce, tomato and house sauce', 'شريحتا لحم بقري وخس وطماطم وصوص البيت'] },
  { id: 113, en: 'Cheese Burger', ar: 'برجر بالجبن', price: 2200, calories: 620, groups: 'burgers', order: 5, tiles: '2x1 1x1 1x1', icons: 'hamburger cheese-wedge', allergens: 'gmu', text: ['Beef with two slices of melted cheese', 'لحم بقري مع شريحتي جبن ذائبة'] },
  { id: 111, en: 'Smoky Beef Burger', ar: 'برجر لحم مدخن', price: 2300, calories: 690, groups: 'burgers', order: 4, tiles: '1x1 1x1 1x1', icons: 'hamburger fire', allergens: 'gu', text: ['Smoked beef strips, fried onion and barbecue sauce', 'شرائح لحم مدخنة وبصل مقلي وصوص باربكيو'] },
  { id: 110, en: 'Grilled Chicken Burger', ar: 'برجر دجاج مشوي', price: 2300, calories: 540, groups: 'burgers chicken', order: 1, tiles: '3x1 2x2 2x1', icons: 'sandwich', allergens: 'gm', text: ['Flame-grilled chicken breast, cheese and tomato', 'صدر دجاج مشوي على اللهب وجبنة وطماطم'] },
  { id: 117, en: 'Chicken Wings', ar: 'أجنحة دجاج', price: 1600, calories: 640, groups: 'chicken', order: 3, tiles: '1x1 1x1 3x1', icons: 'poultry-leg', allergens: 's', text: ['Eight wings in barbecue glaze', 'ثمانية أجنحة بصوص الباربكيو'] },
  { id: 105, en: 'Grilled Chicken Wrap', ar: 'راب دجاج مشوي', price: 1200, calories: 430, groups: 'wraps chicken', order: 5, tiles: '2x1 1x2 1x1', icons: 'burrito', allergens: 'gm', text: ['Grilled chicken, crisp lettuce and yoghurt sauce', 'دجاج مشوي وخس مقرمش وصوص الزبادي'] },
  { id: 116, en: 'Chicken Tenders', ar: 'أصابع دجاج', price: 1800, calories: 590, groups: 'chicken', order: 2, tiles: '2x1 2x1 2x1', icons: 'poultry-leg poultry-leg', allergens: 'ge', text: ['Five crisp tenders with a dip of your choice', 'خمس أصابع دجاج مقرمشة مع صوص من اختيارك'] },
  { id: 109, en: 'Spicy Chicken Tenders', ar: 'أصابع دجاج حراقة', price: 1800, calories: 610, groups: 'chicken', icons: 'poultry-leg hot-pepper', allergens: 'ge', text: ['Five tenders in a hot crust', 'خمس أصابع دجاج بخلطة حراقة'] },
  { id: 118, en: 'Half Grilled Chicken', ar: 'نصف دجاجة مشوية', price: 2900, calories: 820, groups: 'chicken', order: 4, tiles: '1x1 2x1 3x1', icons: 'poultry-leg cooked-rice', text: ['Half a chicken from the charcoal grill, with rice', 'نصف دجاجة على الفحم مع الأرز'] },
  { id: 112, en: 'Falafel Wrap', ar: 'راب فلافل', price: 1000, calories: 390, groups: 'wraps', order: 8, tiles: '2x1 1x1 1x1', icons: 'falafel', allergens: 'gz', text: ['Crisp falafel, pickles and tahini', 'فلافل مقرمشة ومخلل وطحينة'] },
  { id: 106, en: 'Beef Wrap', ar: 'راب لحم', price: 1400, calories: 520, groups: 'wraps', order: 6, tiles: '1x1 1x1 1x1', icons: 'burrito cut-of-meat', allergens: 'g', text: ['Sliced beef, onion and peppers', 'شرائح لحم بقري وبصل وفلفل'] },
  { id: 107, en: 'Halloumi Wrap', ar: 'راب حلوم', price: 1300, calories: 460, groups: 'wraps', order: 7, tiles: '1x1 1x1 1x1', icons: 'stuffed-flatbread', allergens: 'gm', text: ['Grilled halloumi, tomato and mint', 'جبنة حلوم مشوية وطماطم ونعناع'] },
  { id: 130, en: 'Fries', ar: 'بطاطس', price: 600, calories: 320, groups: 'sides', order: 1, tiles: '2x1 2x1 2x1', icons: 'french-fries', text: ['Golden fries with sea salt', 'بطاطس ذهبية بملح البحر'] },
  { id: 133, en: 'Onion Rings', ar: 'حلقات بصل', price: 800, calories: 380, groups: 'sides', order: 2, tiles: '1x1 1x1 1x1', icons: 'onion', allergens: 'g', text: ['Eight crisp rings', 'ثماني حلقات مقرمشة'] },
  { id: 151, en: 'Chicken Salad', ar: 'سلطة دجاج', price: 1700, calories: 340, groups: 'salads chicken', order: 7, tiles: '2x1 2x2 3x1', icons: 'green-salad poultry-leg', text: ['Grilled chicken on crisp leaves', 'دجاج مشوي على أوراق مقرمشة'] },
  { id: 150, en: 'Garden Salad', ar: 'سلطة خضراء', price: 1100, calories: 180, groups: 'salads', order: 8, tiles: '1x1 1x1 2x1', icons: 'green-salad', text: ['Lettuce, cucumber, tomato and lemon', 'خس وخيار وطماطم وليمون'] },
  { id: 152, en: 'Fattoush', ar: 'فتوش', price: 1200, calories: 210, groups: 'salads', order: 9, tiles: '3x1 1x1 1x1', icons: 'green-salad flatbread', allergens: 'g', text: ['Toasted bread, radish and sumac', 'خبز محمص وفجل وسماق'] },
  { id: 114, en: 'Crispy Fish Burger', ar: 'برجر سمك مقرمش', price: 1900, calories: 560, groups: 'burgers', order: 6, tiles: '1x1 1x1 1x1', icons: 'hamburger fish', allergens: 'gfe', text: ['White fish in a crisp crust with tartar sauce', 'سمك أبيض مقرمش مع صوص التارتار'] },
  { id: 115, en: 'Garden Burger', ar: 'برجر نباتي', price: 1700, calories: 410, groups: 'burgers', order: 7, tiles: '1x1 1x1 1x1', icons: 'hamburger leafy-green', allergens: 'gs', text: ['Vegetable patty, avocado and lettuce', 'قرص خضار وأفوكادو وخس'] },
  { id: 119, en: 'Popcorn Chicken', ar: 'دجاج بوب كورن', price: 1400, calories: 480, groups: 'chicken', order: 6, tiles: '1x1 1x1 1x1', icons: 'popcorn', allergens: 'ge', text: ['Bite-size crisp chicken', 'قطع دجاج صغيرة مقرمشة'] },
  { id: 172, en: 'Lemon Mint', ar: 'ليمون بالنعناع', price: 900, calories: 110, groups: 'beverage', order: 1, tiles: '3x1 1x2 1x2', icons: 'lemon herb', text: ['Crushed ice, lemon and fresh mint', 'ثلج مجروش وليمون ونعناع طازج'] },
  { id: 173, en: 'Mango Smoothie', ar: 'سموذي المانجو', price: 1100, calories: 260, groups: 'beverage', order: 2, tiles: '2x1 1x2 1x2', icons: 'mango', allergens: 'm', text: ['Ripe mango and yoghurt', 'مانجو ناضجة وزبادي'] },
  { id: 174, en: 'Strawberry Milkshake', ar: 'ميلك شيك الفراولة', price: 1200, calories: 380, groups: 'beverage', order: 4, tiles: '1x1 1x2 1x2', icons: 'strawberry glass-of-milk', allergens: 'm', text: ['Thick and cold', 'كثيف وبارد'] },
  { id: 171, en: 'Orange Juice', ar: 'عصير برتقال', price: 750, calories: 130, groups: 'beverage', order: 3, tiles: '1x1 1x1 1x1', icons: 'tangerine cup-with-straw', text: ['Freshly pressed', 'عصير طازج'] },
  { id: 131, en: 'Cola', ar: 'كولا', price: 300, calories: 140, groups: 'beverage', order: 6, tiles: '1x1 1x1 1x1', icons: 'cup-with-straw', text: ['Served cold', 'تقدم باردة'] },
  { id: 176, en: 'Iced Coffee', ar: 'قهوة مثلجة', price: 1000, calories: 170, groups: 'beverage', order: 5, tiles: '2x1 1x1 1x1', icons: 'bubble-tea', allergens: 'm', text: ['Cold brew with milk', 'قهوة باردة بالحليب'] },
  { id: 162, en: 'Strawberry Cake', ar: 'كيكة الفراولة', price: 1200, calories: 410, groups: 'dessert', order: 1, tiles: '2x1 2x2 3x1', icons: 'shortcake', allergens: 'gem', text: ['Sponge, cream and fresh strawberries', 'إسفنجية مع الكريمة والفراولة الطازجة'] },
  { id: 161, en: 'Chocolate Doughnut', ar: 'دونات الشوكولاتة', price: 600, calories: 330, groups: 'dessert', order: 2, tiles: '1x1 1x1 2x1', icons: 'doughnut', allergens: 'gem', text: ['With coloured sprinkles', 'مع حبيبات ملونة'] },
  { id: 164, en: 'Chocolate Cookie', ar: 'كوكيز الشوكولاتة', price: 400, calories: 220, groups: 'dessert', order: 6, tiles: '1x1 1x1 1x1', icons: 'cookie', allergens: 'gem', text: ['Baked with dark chocolate', 'مخبوز بالشوكولاتة الداكنة'] },
  { id: 160, en: 'Vanilla Cone', ar: 'آيس كريم فانيلا', price: 500, calories: 210, groups: 'dessert', order: 5, tiles: '2x1 1x1 1x1', icons: 'soft-ice-cream', allergens: 'm', text: ['Soft vanilla ice cream', 'آيس كريم فانيلا طري'] },
  { id: 163, en: 'Waffle', ar: 'وافل', price: 1300, calories: 450, groups: 'dessert', order: 3, tiles: '1x1 2x1 2x1', icons: 'waffle', allergens: 'gem', text: ['Warm, with butter and honey', 'دافئ مع الزبدة والعسل'] },
  { id: 165, en: 'Shaved Ice', ar: 'ثلج مبشور', price: 700, calories: 190, groups: 'dessert', order: 4, tiles: '2x1 1x1 1x1', icons: 'shaved-ice', allergens: 'm', text: ['Strawberry and cream', 'فراولة وكريمة'] },
  { id: 175, en: 'Mint Tea', ar: 'شاي بالنعناع', price: 400, calories: 20, groups: 'beverage', order: 8, tiles: '1x1 1x1 1x1', icons: 'teacup-without-handle', text: ['Black tea with fresh mint', 'شاي أسود بالنعناع الطازج'] },
  { id: 170, en: 'Water', ar: 'ماء', price: 200, calories: 0, groups: 'beverage', order: 7, tiles: '1x1 1x1 1x1', icons: 'droplet', text: ['500 ml', '500 مل'] },
  { id: 134, en: 'Corn Cup', ar: 'كوب ذرة', price: 500, calories: 160, groups: 'sides', order: 3, tiles: '1x1 1x1 1x1', icons: 'ear-of-corn', allergens: 'm', text: ['Sweet corn with butter', 'ذرة حلوة بالزبدة'] },
  { id: 135, en: 'Coleslaw', ar: 'كول سلو', price: 400, calories: 150, groups: 'sides', order: 4, tiles: '1x1 1x1 1x1', icons: 'leafy-green carrot', allergens: 'e', text: ['Cabbage and carrot in a light dressing', 'ملفوف وجزر بصلصة خفيفة'] },
  { id: 138, en: 'Sweet Potato', ar: 'بطاطا حلوة', price: 900, calories: 290, groups: 'sides', order: 5, tiles: '1x1 1x1 1x1', icons: 'roasted-sweet-potato', allergens: 'm', text: ['Baked, with herb butter', 'مشوية مع زبدة الأعشاب'] },
  { id: 132, en: 'Garlic Dip', ar: 'صوص الثوم', price: 300, calories: 90, groups: 'sides', order: 6, tiles: '1x1 1x1 1x1', icons: 'garlic', allergens: 'e', text: ['Our creamy garlic sauce', 'صوص الثوم الكريمي'] },
  { id: 137, en: 'Cheese Dip', ar: 'صوص الجبن', price: 300, calories: 110, groups: 'sides', order: 7, tiles: '2x1 1x1 1x1', icons: 'cheese-wedge', allergens: 'm', text: ['Warm cheddar sauce', 'صوص شيدر دافئ'] },
  { id: 141, en: 'Pancakes', ar: 'بان كيك', price: 1100, calories: 520, groups: 'breakfast', order: 1, tiles: '2x1 1x1 1x1', icons: 'pancakes', allergens: 'gem', text: ['Three pancakes with date syrup', 'ثلاث قطع مع دبس التمر'] },
  { id: 140, en: 'Breakfast Sandwich', ar: 'ساندويتش الفطور', price: 900, calories: 370, groups: 'breakfast', order: 2, tiles: '1x1 1x2 1x1', icons: 'sandwich egg', allergens: 'gem', text: ['Egg, cheese and beef slices in toast', 'بيض وجبنة وشرائح لحم في خبز محمص'] },
  { id: 142, en: 'Eggs and Flatbread', ar: 'بيض وخبز', price: 1300, calories: 480, groups: 'breakfast', order: 3, tiles: '1x1 2x1 2x1', icons: 'cooking', allergens: 'gem', text: ['Two fried eggs, white cheese and warm bread', 'بيضتان مقليتان وجبنة بيضاء وخبز دافئ'] },
  { id: 143, en: 'Cheese Croissant', ar: 'كرواسون بالجبن', price: 700, calories: 350, groups: 'breakfast', order: 4, tiles: '2x1 2x1 3x1', icons: 'croissant', allergens: 'gm', text: ['Baked every morning', 'يخبز كل صباح'] },
  { id: 145, en: 'Midnight Burger', ar: 'برجر منتصف الليل', price: 2600, calories: 760, groups: 'burgers', order: 8, tiles: '1x1 3x1 3x1', icons: 'hamburger crescent-moon', allergens: 'geu', text: ['Two patties and a fried egg, Saturday nights only', 'شريحتا لحم وبيضة مقلية، ليالي السبت فقط'] },
  { id: 120, en: 'Family Feast', ar: 'وجبة العائلة', price: 6900, calories: 2100, groups: 'combo', order: 1, tiles: '3x1 3x2 3x2', icons: 'hamburger french-fries poultry-leg', allergens: 'gmeu', text: ['Two mains of your choice, four fries and a litre of cola', 'طبقان رئيسيان من اختيارك وأربع بطاطس ولتر كولا'] },
  { id: 121, en: 'Classic Meal', ar: 'وجبة كلاسيك', price: 2500, calories: 980, groups: 'combo', order: 2, tiles: '2x1 2x1 2x1', icons: 'hamburger french-fries cup-with-straw', allergens: 'gu', text: ['Classic Burger, a drink and two sides', 'برجر كلاسيك ومشروب وإضافتان'] },
  { id: 122, en: 'Pick Two', ar: 'اختر اثنين', price: 3200, calories: 900, groups: 'combo', order: 3, tiles: '1x1 1x1 1x1', icons: 'burrito hamburger', allergens: 'gm', text: ['Two different mains for one price', 'طبقان رئيسيان مختلفان بسعر واحد'] },
  { id: 123, en: 'Weekend Box', ar: 'بوكس نهاية الأسبوع', price: 4500, calories: 1500, groups: 'combo', order: 4, tiles: '1x1 1x1 1x1', icons: 'poultry-leg french-fries wrapped-gift', text: ['Half a chicken and three sides, for a short time only', 'نصف دجاجة وثلاث إضافات لفترة محدودة'] },
  { id: 124, en: 'Kids Meal', ar: 'وجبة الأطفال', price: 1900, calories: 620, groups: 'combo', order: 5, tiles: '2x1 2x1 2x1', icons: 'popcorn balloon beverage-box', allergens: 'ge', text: ['A small main, a drink and a surprise', 'طبق صغير ومشروب ومفاجأة'] },
]
