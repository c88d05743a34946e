// Items and equipment.

#include "world/tables/Items.h"

#include "data/master/MasterAbilityEffect.h"
#include "data/master/avatar/MasterColorPaletteData.h"
#include "data/master/equip/MasterEquipLevelupData.h"
#include "data/master/item/ItemHelpDataList.h"
#include "data/master/item/MasterItemBoxData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterItemInformationInLoadingData.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "world/supply/Sources.h"
#include "world/tables/Ids.h"
#include "world/tables/Prizes.h"
#include "world/tables/Tables.h"
#include "world/tools/Files.h"

#include <set>
#include <stdexcept>
#include <tuple>

namespace world {
namespace {

using namespace game;
using Effect = CommandEffectType;

// Every item that passes through `AddEquipment` gets this ID, so all weapons, shields and clothes
// here share the one curve that `AddGrowth` fills. A second curve needs an ID of its own and a way
// for `AddEquipment` to choose between them.
constexpr std::int32_t equipmentLevels = 1;   // an ID of MasterEquipLevelupData
constexpr std::int32_t LessonsOfTheNight = 1; // an ID of MasterAbilityEffect
constexpr std::int32_t welcome = 1;           // the starting items of new players, in MasterQuestRewardData
constexpr std::int32_t parcels = 20'000;      // a parcel's possible contents in MasterQuestRewardData follow this ID

// Builds the items that work through an effect when used, then the ticket, the ribbons, the
// whetstones and the currencies. Those last groups don't go through `add`, because its category
// and its flags for use in battle don't fit them.
void AddUsables(Tables& tables) {
    // What `value` means depends on `effect`: an amount of HP, a percentage, a map or the ID of a
    // record in another table. The target defaults to the user, so only items for somebody else or
    // for the whole party name one.
    const auto add = [&](std::int32_t id, const char* name, const char* explanation, std::int32_t rarity, Effect effect,
                         std::int32_t value, SelectType target = SelectType::FriendMy) {
        Add(*tables.masterItemData, id,
            {.name = name,
             .explanation = explanation,
             .itemCategory = ItemCategory::Cosume,
             .flags = inBags | Flags(ItemFlag::StackEnabled, ItemFlag::BattleUseEnabled) |
                      (effect == Effect::ReviveItem ? 0 : Flags(ItemFlag::UseEnabled)), // defeat only occurs in battles
             .rareRank = rarity,
             .favorability = 2,
             .itemEffects = {{{.selectType = target, .type = effect, .value1 = value}}}});
    };
    add(Salve, Text("きずぐすり", "Salve"),
        Text("HPを100回復する。ヘイゼルの手づくり。", "Restores 100 HP. Hazel makes it herself."), 1,
        Effect::AddCureHitPoint, 100);
    add(StrongSalve, Text("よく効くきずぐすり", "Strong salve"),
        Text("HPを400回復する。すこし、しみる。", "Restores 400 HP. It stings a little."), 2, Effect::AddCureHitPoint,
        400);
    // With `RateCureHitPoint` the value is a percentage rather than an amount: 30 restores 300 of
    // 1000 HP, where `AddCureHitPoint` would restore 30.
    add(MintTea, Text("ミントのお茶", "Mint tea"),
        Text("みんなのHPを3割回復する。深呼吸つき。", "Restores 30% of everybody's HP, deep breath included."), 2,
        Effect::RateCureHitPoint, 30, SelectType::FriendOverall);
    add(RevivalBell, Text("めざめの鈴", "Waking bell"),
        Text("倒れた仲間を起こす。耳もとで鳴らすこと。", "Wakes a fallen friend. Ring it close to the ear."), 3,
        Effect::ReviveItem, 50, SelectType::FriendPartner);
    // The value of a teleport is the ID of the destination map.
    add(WindFeather, Text("風のはね", "Wind feather"),
        Text("洞くつやちょうちん道から\n村まで、ひとっとび。",
             "Carries you to the village, from the cave or the lantern walk."),
        2, Effect::Teleport, Village);
    add(HoneyBread, Text("はちみつパン", "Honey bread"),
        Text("HPを150回復する。焼きたてなら、しあわせも。", "Restores 150 HP, and your mood if it's fresh."), 1,
        Effect::AddCureHitPoint, 150);
    add(BerryPie, Text("木いちごのパイ", "Berry pie"),
        Text("HPを300回復する。ひと切れが大きい。", "Restores 300 HP. Mina cuts generous slices."), 2,
        Effect::AddCureHitPoint, 300);
    add(LakeSoup, Text("湖のスープ", "Lake soup"),
        Text("HPを半分回復する。具はトビンしだい。", "Restores half of your HP. What's in it is up to Tobin."), 2,
        Effect::RateCureHitPoint, 50);
    // The value here is the ID of the ability effect added right below. The two must match, or the
    // cocoa refers to a buff that isn't there.
    add(MoonCocoa, Text("月夜のココア", "Moonlight cocoa"),
        Text("しばらくの間、戦闘の経験値が増える。", "For a while, battles bring more experience."), 2, Effect::BuffId,
        LessonsOfTheNight);
    // The sum is 100 + 20 = 120, so a stronger cocoa needs a higher `mul1` while `add1` stays:
    // with 50 the sum would be 150.
    Add(*tables.masterAbilityEffectData, LessonsOfTheNight,
        {.targetTerm = CharacterBuffTargetTerm::MulA,
         .targetParam = AbilityEffectParameter::BattleExp,
         .add1 = 100,
         .mul1 = 20}); // the client adds up `add1` and `mul1`
    // The value is the ID of an item box, and the box has the same ID as the item. `AddGifts` adds
    // the possible contents under that ID, so a change of the value here needs the same change
    // there.
    add(Parcel, Text("レンの小包", "Wren's parcel"),
        Text("あて先は、あなた。ふると、ことこと鳴る。", "It's addressed to you. Shake it, and it rattles."), 2,
        Effect::ItemBoxId, Parcel);
    // The ticket has no effect of its own and isn't marked as usable. It also lacks `inBags` and
    // is flagged as a valuable instead, like the currencies at the end of this function.
    Add(*tables.masterItemData, QuestTicket,
        {.name = Text("クエスト券", "Quest ticket"),
         .explanation =
             Text("戦闘の応援に行くとき、1枚使う。受付はアルド。", "For helping others in their battles. Ask Aldo."),
         .itemCategory = ItemCategory::Specialty,
         .flags = Flags(ItemFlag::StackEnabled, ItemFlag::Valuables),
         .rareRank = 2});
    // The element type of the loop's list is deduced from the tuples, so all of them need exactly
    // the same types: an ID from `Item`, an `Effect` and two texts. An ID from another enum, such
    // as `Craft`, wouldn't compile without a cast. The ribbons' effects take no value.
    for (const auto& [id, effect, name, explanation] :
         {std::tuple{NameRibbon, Effect::PlayerRename, Text("名前のリボン", "Name ribbon"),
                     Text("新しい名前を縫いとる。あなたのための一本。", "Changes your name. Just sew on the new one.")},
          std::tuple{PartnerRibbon, Effect::PartnerRename, Text("相棒のリボン", "Partner's ribbon"),
                     Text("新しい名前を縫いとる。相棒のための一本。",
                          "Changes your partner's name. Just sew on the new one.")}})
        Add(*tables.masterItemData, id,
            {.name = name,
             .explanation = explanation,
             .itemCategory = ItemCategory::Specialty,
             .flags = inBags | Flags(ItemFlag::StackEnabled, ItemFlag::UseEnabled),
             .rareRank = 3,
             .itemEffects = {{{.type = effect}}}});
    // Whetstones have no effect either; what counts is `gainExp`. It is on the same scale as the
    // value that `AddEquipment` gives to equipment, 50 per level of rarity: a plain whetstone with
    // 100 equals a piece of rarity 2, and a moon whetstone with 1200 equals twelve plain ones.
    const auto addWhetstone = [&](std::int32_t id, const char* name, const char* explanation, std::int32_t rarity,
                                  std::int32_t exp) {
        Add(*tables.masterItemData, id,
            {.name = name,
             .explanation = explanation,
             .itemCategory = ItemCategory::Buildup,
             .flags = inBags | Flags(ItemFlag::StackEnabled),
             .rareRank = rarity,
             .gainExp = exp});
    };
    addWhetstone(Whetstone, Text("砥石", "Whetstone"), Text("装備の強化に使う。", "For enhancing equipment."), 1, 100);
    addWhetstone(MoonWhetstone, Text("月の砥石", "Moon whetstone"),
                 Text("装備を大きく強化する。夜に使うと光る。", "Enhances equipment a lot. It glows at night."), 3,
                 1200);
    // Currencies stack but lack `inBags` and `UseEnabled`: they are valuables that are spent
    // elsewhere, not used from the bag.
    for (const auto& [id, name, explanation] :
         {std::tuple{HousingCoin, Text("おうちコイン", "Housing coin"),
                     Text("家のための買い物に使う。", "To spend on your house.")},
          std::tuple{CasinoMedal, Text("カジノメダル", "Casino medal"),
                     Text("カジノで遊ぶときに使う。", "For playing at the casino.")}})
        Add(*tables.masterItemData, id,
            {.name = name,
             .explanation = explanation,
             .itemCategory = ItemCategory::Specialty,
             .flags = Flags(ItemFlag::StackEnabled, ItemFlag::Valuables),
             .rareRank = 1});
}

// Adds the weapons, the bare hands and the shields. Apart from the bare hands they all go through
// `AddEquipment`, which fills in the fields that equipment has in common, so only what differs is
// given here.
void AddWeapons(Tables& tables) {
    // `Both` is `One` with one more bit set: 176 = 160 + 16. The enum is unscoped so that its
    // values convert to the integer in `equipFlags`.
    enum Hands { One = 160, Both = 176 }; // values of ItemEquipFlag
    const auto add = [&](std::int32_t id, ItemCategory category, Hands hands, std::int32_t rarity, std::int32_t attack,
                         std::int32_t magicAttack, const char* name, const char* explanation) {
        // The model follows from the category alone: 2 for rods, 3 for bows and 1 for everything
        // else, so axes, daggers and the pitchfork share the model of the swords. A category with
        // its own model needs another case here, and 4 is already taken by the shields.
        const std::int32_t look = category == ItemCategory::Rod ? 2 : category == ItemCategory::Bow ? 3 : 1;
        // Timing is the same for all weapons, in milliseconds: the animation of 600 fits twice
        // into the interval of 1200. The bare hands below repeat both numbers, so change them
        // together.
        AddEquipment(tables, id,
                     {.name = name,
                      .explanation = explanation,
                      .itemCategory = category,
                      .equipFlags = hands,
                      .rareRank = rarity,
                      .status = {.attack = attack, .magicAttack = magicAttack},
                      .maleEquipDisplayId = look,
                      .femaleEquipDisplayId = look,
                      .noteIntervalMsTime = 1200,
                      .noteAnimationMsTime = 600});
    };
    add(WoodenSword, ItemCategory::Sword, One, 1, 8, 0, Text("木の剣", "Wooden sword"),
        Text("フィンが、大きくなるまで貸してくれた。", "Finn lends it to you\nuntil he's big."));
    add(IronSword, ItemCategory::Sword, One, 2, 20, 0, Text("鉄の剣", "Iron sword"),
        Text("ガリックが、だまって打った一本。", "Garrick forged it\nwithout a word."));
    add(MoonlitSword, ItemCategory::Sword, One, 4, 46, 20, Text("月あかりの剣", "Moonlit sword"),
        Text("夜の湖のようにしずかに光る。", "It shines quietly, like the lake at night."));
    add(Greatsword, ItemCategory::TwoHandSword, Both, 2, 34, 0, Text("大きな剣", "Greatsword"),
        Text("ふつうの剣を、まちがえて倍で作った。", "A plain sword, measured twice by mistake."));
    add(Dagger, ItemCategory::Dagger, One, 1, 12, 4, Text("短剣", "Dagger"),
        Text("チーズもよく切れる。", "Also good for cheese."));
    add(WoodAxe, ItemCategory::Axe, One, 1, 16, 0, Text("まき割りの斧", "Wood axe"),
        Text("冬じたくの相棒。", "A friend in winter."));
    add(Pitchfork, ItemCategory::TwoHandSpear, Both, 1, 22, 0, Text("干し草のフォーク", "Pitchfork"),
        Text("先が三つで、お得。", "Three points for the price of one."));
    add(WillowRod, ItemCategory::Rod, One, 1, 4, 14, Text("柳の杖", "Willow rod"),
        Text("風のうわさをよく聞いている。", "It listens to\nwhat the wind says."));
    add(CrystalRod, ItemCategory::Rod, One, 3, 8, 38, Text("水晶の杖", "Crystal rod"),
        Text("洞くつの歌を覚えている。", "It remembers the song of the cave."));
    add(ShortBow, ItemCategory::Bow, Both, 2, 24, 0, Text("小さな弓", "Short bow"),
        Text("りんごで練習しないこと。", "Please don't practise on apples."));
    add(EastWindBlade, ItemCategory::Blade, Both, 3, 40, 10, Text("東風の刀", "East wind blade"),
        Text("遠い国から、手紙といっしょに届いた。", "It came from far away, together with a letter."));
    // Bare hands are added directly, not through `AddEquipment`, which would put them into bags
    // and the dresser and let them be enhanced or used up as material. They are a weapon only in
    // category, timing and an attack of 1.
    Add(*tables.masterItemData, BareHands,
        {.name = Text("素手", "Bare hands"),
         .explanation = Text("いつもいっしょ。", "Always with you."),
         .itemCategory = ItemCategory::Hands,
         .equipFlags = One,
         .rareRank = 1,
         .status = {.attack = 1},
         .noteIntervalMsTime = 1200,
         .noteAnimationMsTime = 600});

    // Shields combine the armour flag with the left arm, in contrast to the weapons, whose flags
    // come from `Hands`.
    const std::int32_t leftHand = Flags(ItemEquipFlag::Armor, ItemEquipFlag::LeftArm);
    constexpr std::int32_t shield = 4; // the ID of its model in Looks.cpp
    AddEquipment(tables, PotLid,
                 {.name = Text("なべのふた", "Pot lid"),
                  .explanation = Text("ミナがさがしているかもしれない。", "Mina may be looking for it."),
                  .itemCategory = ItemCategory::Shield,
                  .equipFlags = leftHand,
                  .rareRank = 1,
                  .status = {.defense = 4},
                  .maleEquipDisplayId = shield,
                  .femaleEquipDisplayId = shield});
    AddEquipment(tables, OakShield,
                 {.name = Text("かしの盾", "Oak shield"),
                  .explanation = Text("どんぐりの、はるかな夢。", "What every acorn dreams of."),
                  .itemCategory = ItemCategory::Shield,
                  .equipFlags = leftHand,
                  .rareRank = 2,
                  .status = {.maxHitPoint = 20, .defense = 14},
                  .maleEquipDisplayId = shield,
                  .femaleEquipDisplayId = shield});
}

// Adds everything worn on the body. The numbers of looks are counted separately for tops, bottoms,
// hats and accessories: the tunic, the skirt, the felt hat and the bell charm all have look 1, so
// a look means something only together with its part.
void AddClothes(Tables& tables) {
    // `look` is the ID of the part in Looks.cpp.
    const auto add = [&](std::int32_t id, ItemCategory category, ItemEquipFlag part, std::int32_t look,
                         std::int32_t rarity, CharacterStatusEquipParameter status, const char* name,
                         const char* explanation) {
        // Both sexes get the same look, as with weapons. The status is passed whole, so each piece
        // names only the values it raises.
        AddEquipment(tables, id,
                     {.name = name,
                      .explanation = explanation,
                      .itemCategory = category,
                      .equipFlags = Flags(ItemEquipFlag::Armor, part),
                      .rareRank = rarity,
                      .status = status,
                      .maleEquipDisplayId = look,
                      .femaleEquipDisplayId = look});
    };
    using Category = ItemCategory;
    using Part = ItemEquipFlag;
    add(TravelTunic, Category::Top, Part::Top, 1, 1, {.defense = 5, .magicDefense = 3},
        Text("旅人のチュニック", "Travel tunic"),
        Text("ポケットがぜんぶで七つある。", "It has seven pockets. You will find six."));
    add(Waistcoat, Category::Top, Part::Top, 2, 1, {.maxHitPoint = 20, .defense = 4},
        Text("仕事着のベスト", "Waistcoat"), Text("腕まくりまでが、一式。", "Comes with rolled sleeves."));
    add(ApronDress, Category::Top, Part::Top, 6, 2, {.maxHitPoint = 40, .magicDefense = 6}, Text("エプロン", "Apron"),
        Text("小麦粉は、模様です。", "The flour is part of the pattern."));
    add(GuardCoat, Category::Top, Part::Top, 4, 2, {.defense = 12, .magicDefense = 4},
        Text("見張りのコート", "Guard's coat"),
        Text("朝の寒さは、これでなんとかなる。", "It gets you through the early mornings."));
    add(ShawlBlouse, Category::Top, Part::Top, 5, 2, {.defense = 6, .magicAttack = 8, .magicDefense = 10},
        Text("ショールつきブラウス", "Blouse and shawl"),
        Text("リーゼの、きょう一番の出来。", "The best thing that Lise made today."));
    add(TravelSkirt, Category::Bottom, Part::Bottom, 1, 1, {.defense = 4, .magicDefense = 3},
        Text("旅人のスカート", "Travel skirt"), Text("走っても、じゃまにならない。", "Made for running."));
    add(WorkTrousers, Category::Bottom, Part::Bottom, 2, 1, {.defense = 6}, Text("仕事着のズボン", "Work trousers"),
        Text("ひざは、二重に縫ってある。", "With double knees."));
    add(LongGown, Category::Bottom, Part::Bottom, 3, 2, {.defense = 4, .magicDefense = 10},
        Text("長いスカート", "Long skirt"), Text("階段は、ゆっくりどうぞ。", "Take your time on the stairs."));
    add(FeltHat, Category::Helm, Part::Head, 1, 1, {.defense = 3}, Text("フェルトの帽子", "Felt hat"),
        Text("手紙を一通、はさんでおける。", "There is room for a letter in the band."));
    add(StrawHat, Category::Helm, Part::Head, 2, 1, {.maxHitPoint = 15, .defense = 2}, Text("麦わら帽子", "Straw hat"),
        Text("夏のにおいがする。", "It smells of summer."));
    add(HeadScarf, Category::Helm, Part::Head, 3, 1, {.magicDefense = 4}, Text("頭巾", "Head scarf"),
        Text("結び目は、うしろで。", "Tie it at the back."));
    add(BellCharm, Category::Accessory, Part::Accessory, 1, 2, {.maxHitPoint = 50}, Text("鈴のおまもり", "Bell charm"),
        Text("こわいときは、鳴らしてごらん。", "Ring it when you are afraid."));
    add(LakePendant, Category::Accessory, Part::Accessory, 2, 4,
        {.maxHitPoint = 80, .magicAttack = 16, .magicDefense = 16}, Text("湖のペンダント", "Lake pendant"),
        Text("のぞくと、さざ波が立つ。", "Look closely: there are ripples in it."));
    // The pin goes on the head like the hats, with the same equip flags, and differs from them in
    // its category.
    add(MoonbellPin, Category::HeadAccessory, Part::Head, 3, 2, {.maxHitPoint = 10, .magicDefense = 6},
        Text("月鈴草の髪かざり", "Moonbell hairpin"), Text("うなずくと、小さく鳴る。", "Nod, and it rings a little."));
}

// The ID of a dye is that of its colour in the palette.
void AddDyes(Tables& tables) {
    // The position in this array decides both the item ID and the palette ID of a dye, so new ones
    // belong at the end. One inserted before the lake dye, for instance, would change what
    // `FirstDye + 4` stands for in the welcome gift. Colours are written as 0xRRGGBB.
    const struct {
        const char *name, *explanation;
        std::uint32_t color;
    } dyes[] = {
        {Text("りんごの染料", "Apple dye"), Text("リーゼの庭の、秋の赤。", "The red of autumn in Lise's garden."),
         0xD23B34},
        {Text("にんじんの染料", "Carrot dye"), Text("うさぎに、ついてこられるかも。", "Rabbits may follow you."),
         0xF08A32},
        {Text("たんぽぽの染料", "Dandelion dye"), Text("曇りの日によく似合う。", "Looks best on a grey day."),
         0xF4CE3C},
        {Text("若葉の染料", "Young leaf dye"),
         Text("森では、見つけてもらえない。", "Nobody will find you in the forest."), 0x5FAE4B},
        {Text("湖の染料", "Lake dye"), Text("深いところの青をひとすくい。", "A scoop of blue from deep down."),
         0x3E7CCB},
        {Text("すみれの染料", "Violet dye"), Text("花びらは、二百枚。", "Two hundred petals in each bottle."),
         0x8D5CC4},
        {Text("夜の染料", "Night dye"), Text("星は、入っていません。", "Stars not included."), 0x34384E},
        {Text("雪の染料", "Snow dye"), Text("こぼしても、わからない。", "You'll never see the stains."), 0xF4F6FA},
    };
    std::int32_t number = 0;
    for (const auto& [name, explanation, color] : dyes) {
        // Palette IDs start at 1 and item IDs at `FirstDye`, hence the `- 1` below: the first dye
        // is item 1031 with colour 1, the eighth is item 1038 with colour 8.
        ++number;
        Add(*tables.masterItemData, FirstDye + number - 1,
            {.name = name,
             .explanation = explanation,
             .itemCategory = ItemCategory::Specialty,
             .flags = inBags | Flags(ItemFlag::StackEnabled, ItemFlag::UseEnabled),
             .rareRank = 1,
             .itemEffects = {{{.type = Effect::DyeingId, .value1 = number}}}});
        // Splits the colour into its bytes; the casts drop the higher bits that the shifts leave.
        // 0xD23B34 becomes 210, 59, 52. `Add` returns the new record, so the colour can be set on
        // it directly.
        Add(*tables.masterColorPaletteData, number).color = {static_cast<std::uint8_t>(color >> 16),
                                                             static_cast<std::uint8_t>(color >> 8),
                                                             static_cast<std::uint8_t>(color), 0};
    }
}

// A piece of furniture is an item whose effect refers to a housing object with the same ID, so the
// object has to be defined under the item's ID. Furniture stacks and takes up no slots in the bag.
void AddFurniture(Tables& tables) {
    const auto add = [&](std::int32_t id, std::int32_t rarity, const char* name, const char* explanation) {
        Add(*tables.masterItemData, id,
            {.name = name,
             .explanation = explanation,
             .itemCategory = ItemCategory::Furniture,
             .flags = inBags | Flags(ItemFlag::StackEnabled),
             .rareRank = rarity,
             .bagSlotConsumption = 0,
             .itemEffects = {{{.type = Effect::HousingObject, .value1 = id}}}});
    };
    add(MilkingStool, 1, Text("乳しぼりの椅子", "Milking stool"),
        Text("三本あしだから、ぐらつかない。", "With three legs, it never wobbles."));
    add(RoundTable, 2, Text("まるいテーブル", "Round table"),
        Text("はしの席がない。", "Nobody has to sit at the end."));
    add(StormLantern, 2, Text("嵐のランタン", "Storm lantern"),
        Text("風がふくと、よけいに燃える。", "The harder it blows, the brighter it burns."));
    add(FlowerPot, 1, Text("植木ばち", "Flower pot"),
        Text("なにが咲くかは、お楽しみ。", "What will come up is anybody's guess."));
    add(WovenRug, 3, Text("手織りのじゅうたん", "Woven rug"),
        Text("リーゼの冬がまるごと入っている。", "It took Lise a whole winter."));
}

// Adds the starting items of new players and the possible contents of the parcel. Items are
// referred to by ID only, but the recipes are copied from their table, so that table has to be
// filled before.
void AddGifts(Tables& tables) {
    const auto add = [&](std::int32_t id, std::initializer_list<std::pair<std::int32_t, std::int32_t>> items) {
        // A reward keeps its items in four parallel lists, where the same index belongs to the
        // same item. Each item therefore adds one entry to all four, with level 1 and no limit
        // breaks; skipping one would shift the entries after it.
        QuestRewardData reward;
        for (const auto& [item, count] : items) {
            reward.rewardItemIds.push_back(item);
            reward.rewardItemLevels.push_back(1);
            reward.rewardItemLimitBreaks.push_back(0);
            reward.rewardItemNums.push_back(count);
        }
        Add(*tables.masterQuestRewardData, id, std::move(reward));
    };
    // IDs from several enums meet here, which works because `add` takes plain integers.
    // `FirstDye`, `FirstDye + 4` and `FirstDye + 5` are the apple, lake and violet dyes, by their
    // position in `AddDyes`.
    add(welcome, {{Salve, 10},         {HoneyBread, 5},   {MintTea, 3},      {WindFeather, 1},  {RevivalBell, 1},
                  {MoonCocoa, 3},      {Parcel, 4},       {Whetstone, 6},    {OakTwig, 8},      {MorningDew, 4},
                  {DandelionFluff, 2}, {WoodenSword, 1},  {WillowRod, 1},    {PotLid, 1},       {TravelTunic, 1},
                  {WorkTrousers, 1},   {StrawHat, 1},     {QuestTicket, 1},  {MilkingStool, 2}, {FlowerPot, 3},
                  {StormLantern, 1},   {GlassBottle, 5},  {Apple, 9},        {Flour, 6},        {Egg, 6},
                  {Milk, 4},           {Honey, 2},        {RedBerry, 8},     {Sage, 6},         {SpringWater, 5},
                  {RockSalt, 3},       {LakeFish, 2},     {IronOre, 7},      {PineBranch, 2},   {Chestnut, 4},
                  {FinnsMap, 2},       {FadedMap, 1},     {IronSword, 1},    {BellCharm, 1},    {MoonbellPin, 1},
                  {FirstDye, 2},       {FirstDye + 4, 2}, {FirstDye + 5, 2}, {NameRibbon, 1},   {Dagger, 1},
                  {EmberHammer, 2},    {SilverNeedle, 1}, {SparkChip, 3},    {WishThread, 2},   {MoonThimble, 2}});
    QuestRewardData& first = tables.masterQuestRewardData->records.front();
    first.rewardGem = 100;
    // Takes the recipes that are in the table at this moment. A step of `AddItems` that adds
    // recipes after `AddGifts` wouldn't have them included by this loop.
    for (const RecipeData& recipe : tables.masterRecipeData->records)
        first.rewardRecipeIds.push_back(recipe.id);
    first.rewardTrophyIds = {Newcomer};
    // The ID is raised before each use, so the five contents get the rewards 20001 to 20005, and
    // 20000 itself stays unused here. The range grows with the list, so keep the IDs after it
    // free.
    std::int32_t id = parcels;
    for (const auto& [item, count] :
         {std::pair{StrongSalve, 3}, {BerryPie, 2}, {MoonWhetstone, 1}, {MoonbellPetal, 2}, {BellCharm, 1}}) {
        add(++id, {{item, count}});
        // The box consists of several records that share the ID `Parcel`, one for each possible
        // content. All have weight 1 of a total of 5; a content with weight 2 would count twice as
        // much as the others. `id` still has the value from the line above, which ties the record
        // to its reward.
        Add(*tables.masterItemBoxData, Parcel, {.weight = 1, .questRewardId = id});
    }
}

// Fills the curve that `AddEquipment` assigns to all equipment. The experience grows with the
// square of the level: 52 at level 1, 1240 at level 10 and 97,240 at level 90. The 90 records
// share one ID and differ in `level`.
void AddGrowth(Tables& tables) {
    for (std::int32_t level = 1; level <= 90; ++level)
        Add(*tables.masterEquipLevelupData, equipmentLevels, {.level = level, .nextExp = 40 + 12 * level * level});
}

// Items shown on the loading screen, each with the ID of a banner.
void AddShowcase(Tables& tables) {
    // The pair's type is written out because the list mixes IDs from `Item` and `Craft`, from
    // which no common type could be deduced. The banner is chosen by hand and has nothing to do
    // with the weapon's model: the crystal rod has model 2 but banner 3.
    for (const auto& [item, banner] : {std::pair<std::int32_t, std::int32_t>{IronSword, 1},
                                       {CrystalRod, 3},
                                       {ShortBow, 1},
                                       {LoggersAxe, 2},
                                       {EastWindBlade, 3},
                                       {Harpoon, 2},
                                       {StarSword, 3},
                                       {LakeBow, 2}})
        tables.masterLoadingItemExplanationData->records.push_back({{item}, "", banner});
}

} // namespace

// The common way to add a weapon, shield or piece of clothing. `item` is taken by value, so it can
// be completed here and then moved into the table. Callers give what is special about the piece;
// values they set for `equipLevelupId`, `equipMaxstateId` or `gainExp` are overwritten.
void AddEquipment(Tables& tables, std::int32_t id, ItemData item) {
    // This comes first and so gets the item as the caller described it, without the flags and IDs
    // set below.
    AddEquipmentGrowth(tables, id, item);
    // Adds to the caller's flags instead of replacing them. `StackEnabled` isn't among the shared
    // ones, unlike for consumables and materials such as the whetstones.
    item.flags |= inBags | Flags(ItemFlag::AvatarEnabled, ItemFlag::SubEquipEnabled, ItemFlag::DresserEnabled);
    item.equipLevelupId = equipmentLevels;
    item.equipMaxstateId = id;
    // What the piece is worth as material for enhancing another: 50 at rarity 1, 200 at rarity 4.
    // A caller has to set `rareRank` for this, as a rarity of 0 makes it worthless.
    item.gainExp = 50 * item.rareRank;
    Add(*tables.masterItemData, id, std::move(item));
}

// Lets other parts of the world add to the starting items. Entries are appended without merging,
// so an item that is already in the welcome gift gets a second entry with its own count. As in
// `AddGifts`, the four lists must grow together.
void GiveAtFirst(Tables& tables, std::initializer_list<std::pair<std::int32_t, std::int32_t>> items) {
    // The result of the search is used unchecked, so the welcome reward must exist: call this only
    // after `AddGifts` has run.
    QuestRewardData& first = *std::ranges::find(tables.masterQuestRewardData->records, welcome, &QuestRewardData::id);
    for (const auto& [item, count] : items) {
        first.rewardItemIds.push_back(item);
        first.rewardItemLevels.push_back(1);
        first.rewardItemLimitBreaks.push_back(0);
        first.rewardItemNums.push_back(count);
    }
}

// Fills the item tables, and the order matters in places. `AddGifts` copies the recipes that exist
// by then, so steps that add recipes belong before it, and anything that calls `GiveAtFirst` has
// to come after it. Records that refer to each other only by ID, such as the parcel and its box,
// can be added in either order.
void AddItems(Tables& tables) {
    AddUsables(tables);
    AddWeapons(tables);
    AddClothes(tables);
    AddDyes(tables);
    AddFurniture(tables);
    AddSmithing(tables);
    AddCrafts(tables);
    AddPrizes(tables);
    AddGifts(tables);
    AddCores(tables);
    AddRecycling(tables);
    AddGrowth(tables);
    AddShowcase(tables);
    AddTreasures(tables);
}

// Item help that the client can't derive from its tables: where each item is found, sold and needed.
void AddItemHelp(Files& files, const Tables& tables) {
    using Type = ItemHelpChunkType;
    // The item, the section, whether the place is a dungeon, which comes last, and the line's numbers.
    std::set<std::tuple<std::int32_t, Type, bool, std::int32_t, std::int32_t>> lines;
    // The sources are derived from the tables as they are now, so the help is complete only if
    // this runs after the tables have been filled.
    for (const Source& source : ListSources(tables)) {
        if (source.help == Type::None)
            continue;
        // Dungeons have lower IDs than the village and the maps after it: 102 is a dungeon, 123 is
        // the forest. Sorting by ID alone would put them first, so this flag stands before the ID
        // in the tuple, and false sorts before true.
        const bool isDungeon = source.help == Type::DropPlace && source.place.id < Village;
        // The set drops duplicates, so an item that several sources yield at the same place gets
        // one line. The count doesn't appear in the help.
        for (const auto& [item, count] : source.gains)
            lines.emplace(item, source.help, isDungeon, source.place.id, source.place.number);
        // Crafting is listed from both sides: the product above under how it is made, and here
        // each material under what it is good for. The number is always 0, so a material gets one
        // line for each place ID.
        if (source.help == Type::AlchemyMethod)
            for (const auto& [item, count] : source.costs)
                lines.emplace(item, Type::AlchemyDestination, false, source.place.id, 0);
    }
    ItemHelpDataList list;
    // The set is sorted by item, then section, then dungeon flag, so lines that belong together
    // are adjacent. Comparing with the last record and the last chunk is therefore enough to group
    // them. The dungeon flag has done its work with the sorting and isn't written.
    for (const auto& [item, type, isDungeon, id, number] : lines) {
        if (list.records.empty() || list.records.back().id != item)
            list.records.push_back({{item}, {}});
        // Taken only after the new record has been added, since growing the list may move its
        // records and leave an earlier reference dangling.
        std::vector<ItemHelpChunk>& chunks = list.records.back().chunks;
        if (chunks.empty() || chunks.back().chunkType != type)
            chunks.emplace_back().chunkType = type;
        chunks.back().entries.push_back({id, number});
    }
    files.Add("system/item_help.bin/table.bytes", list.SaveBinary());
}

// Stops with an exception if the check of the economy finds anything. Like the item help, it looks
// at the tables as they are at the call, so it belongs after everything that adds items or ways to
// get them.
void ExpectSupply(const Tables& tables) {
    std::string faults;
    // All faults are collected before throwing, one per line, so that a single run shows the whole
    // list instead of just the first.
    for (const std::string& fault : FindFaults(tables, ListSources(tables)))
        faults += "\n" + fault;
    if (!faults.empty())
        throw std::runtime_error("the world's economy has faults:" + faults);
}

} // namespace world
