// Crafted items, their materials, and the recipes of the synthesis menu.

#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRecipeData.h"
#include "world/tables/Ids.h"
#include "world/tables/Items.h"
#include "world/tables/Tables.h"

namespace world {
namespace {

using namespace game;
using Effect = CommandEffectType;

// Adds what can be eaten, drunk or rung. The effect decides how value is read: AddCureHitPoint
// takes points of HP, RateCureHitPoint a percentage. The explanations repeat the number by hand in
// both languages, so a change of value means changing three places.
void AddFood(Tables& tables) {
    // target comes last so that it can have a default. Most calls leave it at FriendMy; the two
    // items for everybody and the bell for a fallen friend set it themselves.
    const auto add = [&](std::int32_t id, std::int32_t rarity, Effect effect, std::int32_t value, const char* name,
                         const char* explanation, SelectType target = SelectType::FriendMy) {
        // Everything here stacks and has BattleUseEnabled. UseEnabled is added unless the effect
        // is ReviveItem, so the Silver bell is the one item of this function without it.
        // favorability follows rarity: 2 for Apple juice, 6 for Star tonic.
        Add(*tables.masterItemData, id,
            {.name = name,
             .explanation = explanation,
             .itemCategory = ItemCategory::Cosume,
             .flags = inBags | Flags(ItemFlag::StackEnabled, ItemFlag::BattleUseEnabled) |
                      (effect == Effect::ReviveItem ? 0 : Flags(ItemFlag::UseEnabled)),
             .rareRank = rarity,
             .favorability = 1 + rarity,
             .itemEffects = {{{.selectType = target, .type = effect, .value1 = value}}}});
    };
    add(AppleJuice, 1, Effect::AddCureHitPoint, 80, Text("りんごジュース", "Apple juice"),
        Text("HPを80回復する。種は、鳥にあげてください。", "Restores 80 HP. The pips are for the birds."));
    add(PeppermintDrops, 1, Effect::AddCureHitPoint, 60, Text("はっかあめ", "Peppermint drops"),
        Text("HPを60回復する。鼻も通る。", "Restores 60 HP, and clears your nose."));
    add(RiceBall, 1, Effect::AddCureHitPoint, 150, Text("おむすび", "Rice ball"),
        Text("HPを150回復する。中身は、ひと口めのお楽しみ。", "Restores 150 HP. Bite in to see what's inside."));
    add(TrailBar, 1, Effect::AddCureHitPoint, 140, Text("旅のおやつ", "Trail bar"),
        Text("HPを140回復する。ポケットで、すこしつぶれている。", "Restores 140 HP. Slightly squashed by a pocket."));
    add(CarrotSoup, 1, Effect::AddCureHitPoint, 120, Text("にんじんのスープ", "Carrot soup"),
        Text("HPを120回復する。フィンは、こっそり残す。", "Restores 120 HP. Finn hides his under the bread."));
    add(GrilledFish, 1, Effect::AddCureHitPoint, 180, Text("焼き魚", "Grilled fish"),
        Text("HPを180回復する。猫がついてくる。", "Restores 180 HP. A cat comes with it."));
    add(CheeseToast, 1, Effect::AddCureHitPoint, 160, Text("チーズトースト", "Cheese toast"),
        Text("HPを160回復する。のびる。どこまでも。", "Restores 160 HP. It stretches. And stretches."));
    add(MushroomStew, 2, Effect::AddCureHitPoint, 250, Text("きのこのシチュー", "Mushroom stew"),
        Text("HPを250回復する。きのこは、ヘイゼルがたしかめた。",
             "Restores 250 HP. Hazel has checked every mushroom."));
    add(PumpkinPudding, 2, Effect::AddCureHitPoint, 260, Text("かぼちゃのプリン", "Pumpkin pudding"),
        Text("HPを260回復する。ゆらすと、ゆれ返す。", "Restores 260 HP. Wobble it, and it wobbles back."));
    // The ID says walnut, but players see a chestnut cake, and its recipe takes three Chestnut.
    // Search for WalnutCake when changing either.
    add(WalnutCake, 2, Effect::AddCureHitPoint, 320, Text("栗のケーキ", "Chestnut cake"),
        Text("HPを320回復する。リスには、ないしょ。", "Restores 320 HP. Don't tell the squirrels."));
    add(ChestnutRice, 2, Effect::AddCureHitPoint, 280, Text("栗ごはん", "Chestnut rice"),
        Text("HPを280回復する。秋の、いちばんいいところ。", "Restores 280 HP. The best part of autumn."));
    // From here on, some foods restore a share instead of points. 30 means 30%, so the "3割" of the
    // Japanese text, three tenths, is the same amount.
    add(HoneyMilk, 2, Effect::RateCureHitPoint, 30, Text("はちみつミルク", "Honey milk"),
        Text("HPを3割回復する。寝るまえの一杯。", "Restores 30% of your HP. Best before bed."));
    add(PancakeTower, 3, Effect::RateCureHitPoint, 70, Text("パンケーキの塔", "Tower of pancakes"),
        Text("HPを7割回復する。上から食べること。", "Restores 70% of your HP. Please eat it from the top."));
    // FriendOverall makes the basket work on the whole party, as its text promises. Glowing balm
    // does the same with 40% instead of 50%.
    add(PicnicBasket, 3, Effect::RateCureHitPoint, 50, Text("お弁当のバスケット", "Lunch basket"),
        Text("みんなのHPを半分回復する。敷物つき。", "Restores half of everybody's HP. The blanket is included."),
        SelectType::FriendOverall);
    // The five tonics rise by one rarity each. The first three restore 220, 500 and 900 points,
    // the last two 80% and 100%. AddRecipes brews each of the later ones from two of the one
    // before.
    add(MeadowTonic, 1, Effect::AddCureHitPoint, 220, Text("草原の水薬", "Meadow tonic"),
        Text("HPを220回復する。草の味がする。つまり、草の味。", "Restores 220 HP. It tastes of grass, to be honest."));
    add(ForestTonic, 2, Effect::AddCureHitPoint, 500, Text("森の水薬", "Forest tonic"),
        Text("HPを500回復する。飲むと、鳥の声がよく聞こえる。",
             "Restores 500 HP. Afterwards, you hear the birds better."));
    add(LakeTonic, 3, Effect::AddCureHitPoint, 900, Text("湖の水薬", "Lake tonic"),
        Text("HPを900回復する。びんの中に、さざ波が立つ。", "Restores 900 HP. There are ripples in the bottle."));
    add(MoonTonic, 4, Effect::RateCureHitPoint, 80, Text("月の水薬", "Moon tonic"),
        Text("HPを8割回復する。満月の夜だけ、あまい。", "Restores 80% of your HP. Sweet when the moon is full."));
    add(StarTonic, 5, Effect::RateCureHitPoint, 100, Text("星の水薬", "Star tonic"),
        Text("HPをすべて回復する。ねがいごとは、飲むまえに。",
             "Restores all of your HP. Make your wish before you drink."));
    add(GlowingBalm, 3, Effect::RateCureHitPoint, 40, Text("ひかる軟膏", "Glowing balm"),
        Text("みんなのHPを4割回復する。夜、すこし目立つ。",
             "Restores 40% of everybody's HP. You will be easy to find at night."),
        SelectType::FriendOverall);
    // FriendPartner lets the player choose another character, which a revival needs: the one who
    // has fallen can't be the one who uses it. The 100 stands for full HP, the "well rested" of
    // the text.
    add(SilverBell, 4, Effect::ReviveItem, 100, Text("銀の鈴", "Silver bell"),
        Text("倒れた仲間を、元気いっぱいで起こす。", "Wakes a fallen friend, well rested."), SelectType::FriendPartner);
}

// Adds the materials. They have no itemEffects and no flag for use, just a category, a rarity and
// a stack. AddRecipes, AddCoreRecipes and AddAwakenings refer to them by ID, so look through all
// three before removing one.
void AddStuffs(Tables& tables) {
    const auto add = [&](std::int32_t id, ItemCategory category, std::int32_t rarity, const char* name,
                         const char* explanation) {
        // Unlike food, where favorability grows with rarity, a material gets 1 whatever its
        // rarity: Star cloth is worth no more as a gift than a Small bone.
        Add(*tables.masterItemData, id,
            {.name = name,
             .explanation = explanation,
             .itemCategory = category,
             .flags = inBags | Flags(ItemFlag::StackEnabled),
             .rareRank = rarity,
             .favorability = 1});
    };
    add(SmallBone, ItemCategory::Alchemy01Bone, 1, Text("小さなほね", "Small bone"),
        Text("だれかの宝物だったらしい。", "Somebody seems to have treasured it."));
    // Besides recipes such as Lake tonic, the scales pay for awakening: turning a ShortBow into a
    // LakeBow takes five.
    add(ShinyScale, ItemCategory::Alchemy02Scale, 2, Text("ひかるうろこ", "Shiny scale"),
        Text("湖の魚がときどき落としていく。", "The fish in the lake shed one now and then."));
    add(MorningDew, ItemCategory::Alchemy03Fluid, 1, Text("朝つゆ", "Morning dew"),
        Text("草の葉の先で、まるく光っていた。", "It sat on a blade of grass, round and bright."));
    add(Linen, ItemCategory::Alchemy04Cloth, 1, Text("麻の布", "Linen"),
        Text("洗うほど、やわらかくなる。", "Softer with every wash."));
    add(SoftHide, ItemCategory::Alchemy05Skin, 1, Text("やわらかい皮", "Soft hide"),
        Text("手ぶくろにも、かばんにも。", "Good for gloves, and for bags."));
    add(OakTwig, ItemCategory::Alchemy06Wood, 1, Text("かしの小枝", "Oak twig"),
        Text("森が風の日に分けてくれる。", "The forest shares them on windy days."));
    // In demand all over the synthesis menu, from Revival bell to Moon rod, and three are part of
    // the price for turning an IronSword into a MoonlitSword.
    add(MoonbellPetal, ItemCategory::Alchemy07Plant, 3, Text("月鈴草の花びら", "Moonbell petal"),
        Text("ふると、かすかに鳴る。", "Shake it, and it rings ever so softly."));
    add(EtherShard, ItemCategory::Alchemy08Stone, 2, Text("エーテル石のかけら", "Ether shard"),
        Text("持っていると、指先があたたかい。", "It keeps your fingertips warm."));
    add(BlueCrystal, ItemCategory::Alchemy09Gem, 3, Text("青い水晶", "Blue crystal"),
        Text("のぞくと、湖の底が見える気がする。", "Look inside, and you seem to see the bottom of the lake."));
    add(GlassBottle, ItemCategory::Alchemy10Alchemy, 1, Text("ガラスのびん", "Glass bottle"),
        Text("からっぽは、はじまりのしるし。", "An empty one is a good beginning."));
    // The ID and the shown name differ: players know this as the fluff of a Puffling.
    add(DandelionFluff, ItemCategory::Alchemy07Plant, 1, Text("フワリンの綿毛", "Puffling fluff"),
        Text("くしゃみに注意。", "Mind your nose."));
    add(OldButton, ItemCategory::Alchemy11Other, 1, Text("古いボタン", "Old button"),
        Text("リーゼがずっとさがしている。", "Lise has been looking for it for years."));
    add(AntlerTip, ItemCategory::Alchemy01Bone, 2, Text("角のかけら", "Antler tip"),
        Text("生えかわると、森にそっと置いてある。", "Shed in the forest, and left there for you."));
    add(FishBone, ItemCategory::Alchemy01Bone, 1, Text("魚のほね", "Fish bone"),
        Text("猫がなごりおしそうに見ている。", "A cat is still looking at it."));
    add(OldFang, ItemCategory::Alchemy01Bone, 3, Text("古いきば", "Old fang"),
        Text("持ち主は、もう甘いものしか食べない。", "Its owner has moved on to sweets."));
    add(MoonScale, ItemCategory::Alchemy02Scale, 4, Text("月のうろこ", "Moon scale"),
        Text("月夜に、湖の底から浮かんでくる。", "They float up from the lake bed on moonlit nights."));
    add(BeetleShell, ItemCategory::Alchemy02Scale, 1, Text("甲虫の殻", "Beetle shell"),
        Text("ぬぎっぱなしは、よくない。", "Somebody should tidy up."));
    add(DragonflyWing, ItemCategory::Alchemy02Scale, 2, Text("とんぼの羽", "Dragonfly wing"),
        Text("光にすかすと、小さな窓に見える。", "Hold it up to the light: a tiny window."));
    add(SpringWater, ItemCategory::Alchemy03Fluid, 1, Text("わき水", "Spring water"),
        Text("つめたくて、すこしあまい。", "Cold, and a little sweet."));
    add(TreeSap, ItemCategory::Alchemy03Fluid, 1, Text("樹液", "Tree sap"),
        Text("指がしばらくくっつく。", "Your fingers will stick together for a while."));
    add(GlowingInk, ItemCategory::Alchemy03Fluid, 3, Text("ひかるインク", "Glowing ink"),
        Text("日記には、向かない。", "Not for diaries."));
    add(Wool, ItemCategory::Alchemy04Cloth, 1, Text("羊毛", "Wool"),
        Text("羊は、さっぱりした顔をしている。", "The sheep looks relieved."));
    add(SilkThread, ItemCategory::Alchemy04Cloth, 3, Text("絹糸", "Silk thread"),
        Text("リーゼが息を止めて巻いた。", "Lise held her breath while she wound it."));
    // The only material of this function that AddRecipes can also make. The Star pendant uses it
    // up again, so its rarity of 5 goes with two steps of crafting.
    add(StarCloth, ItemCategory::Alchemy04Cloth, 5, Text("星の布", "Star cloth"),
        Text("たたむと、夜が小さくなる。", "Fold it, and the night gets smaller."));
    add(SoftFur, ItemCategory::Alchemy05Skin, 2, Text("ふわふわの毛皮", "Soft fur"),
        Text("冬毛の、生えかわり。だれも痛くない。", "Winter coats are shed. Nobody was hurt."));
    add(BarkLeather, ItemCategory::Alchemy05Skin, 1, Text("樹皮の革", "Bark leather"),
        Text("木に聞いたら、いいよと言った。", "The tree was asked, and said yes."));
    add(PineBranch, ItemCategory::Alchemy06Wood, 1, Text("松の枝", "Pine branch"),
        Text("手に冬のにおいが残る。", "It leaves winter on your hands."));
    add(Driftwood, ItemCategory::Alchemy06Wood, 2, Text("流木", "Driftwood"),
        Text("どこから来たのかは、言わない。", "It won't say where it comes from."));
    add(SilverBirch, ItemCategory::Alchemy06Wood, 3, Text("白かばの枝", "Silver birch"),
        Text("手紙も書ける木。", "You can write letters on it."));
    // Shown as a raspberry. It goes into pies and pancakes, and two of them colour the handle of
    // the Red awl.
    add(RedBerry, ItemCategory::Alchemy07Plant, 1, Text("木いちご", "Raspberry"),
        Text("かごに入る数は、口に入る数しだい。", "How many reach the basket depends on you."));
    add(Sage, ItemCategory::Alchemy07Plant, 1, Text("セージ", "Sage"),
        Text("ヘイゼルの台所のにおい。", "It smells of Hazel's kitchen."));
    add(Apple, ItemCategory::Alchemy07Plant, 1, Text("りんご", "Apple"),
        Text("弓の練習には、使わないこと。", "Not for archery."));
    add(Carrot, ItemCategory::Alchemy07Plant, 1, Text("にんじん", "Carrot"),
        Text("葉っぱをつかんで、えい。", "Take it by the leaves, and pull."));
    add(WildMushroom, ItemCategory::Alchemy07Plant, 1, Text("森のきのこ", "Wild mushroom"),
        Text("かさの下は、雨やどり中。", "Somebody is sheltering under it."));
    add(Pumpkin, ItemCategory::Alchemy07Plant, 2, Text("かぼちゃ", "Pumpkin"),
        Text("たたくと、いい返事をする。", "Knock on it. It answers."));
    add(Chestnut, ItemCategory::Alchemy07Plant, 1, Text("栗", "Chestnut"),
        Text("いがは、森に置いてきた。", "The prickles stayed in the forest."));
    add(FourLeafClover, ItemCategory::Alchemy07Plant, 4, Text("四つ葉のクローバー", "Four-leaf clover"),
        Text("見つけた時点で、もう運がいい。", "Finding it was the lucky part."));
    // The base of most metalwork: AddRecipes uses it for the Whetstone, the Iron sword, the axe,
    // the harpoon and the Amber ring, AddCoreRecipes for both awls. A change to its ID or supply
    // is felt in all of these.
    add(IronOre, ItemCategory::Alchemy08Stone, 1, Text("鉄鉱石", "Iron ore"), Text("重い。とても。", "Heavy. Very."));
    add(WindStone, ItemCategory::Alchemy08Stone, 3, Text("風の石", "Wind stone"),
        Text("耳にあてると、遠くの丘の音。", "Hold it to your ear and hear a distant hill."));
    add(StarFragment, ItemCategory::Alchemy08Stone, 5, Text("流れ星のかけら", "Piece of a falling star"),
        Text("まだ、すこしだけ急いでいる。", "It is still in a bit of a hurry."));
    add(Amber, ItemCategory::Alchemy09Gem, 2, Text("こはく", "Amber"),
        Text("昔の日ざしをとじこめてある。", "It keeps the sunshine of long ago."));
    add(RoseQuartz, ItemCategory::Alchemy09Gem, 3, Text("ばら水晶", "Rose quartz"),
        Text("朝焼けのいろ。", "The colour of early morning."));
    // Shared by two ways of getting stronger: recipes such as Moon earring, and awakenings such as
    // MoonlitSword to FullMoonSword, which takes three.
    add(Moonstone, ItemCategory::Alchemy09Gem, 4, Text("月長石", "Moonstone"),
        Text("手のひらの、小さな月。", "A small moon for your palm."));
    add(SunOpal, ItemCategory::Alchemy09Gem, 5, Text("太陽のオパール", "Sun opal"),
        Text("見る人ごとに、ちがう夕焼け。", "A different sunset for everyone who looks."));
    add(RockSalt, ItemCategory::Alchemy10Alchemy, 1, Text("岩塩", "Rock salt"),
        Text("洞くつの壁の味。", "The taste of the cave."));
    add(Beeswax, ItemCategory::Alchemy10Alchemy, 1, Text("みつろう", "Beeswax"),
        Text("ミツバチにお礼を言いました。", "The bees have been thanked."));
    add(StarSand, ItemCategory::Alchemy10Alchemy, 4, Text("星の砂", "Star sand"),
        Text("靴に入ると、いつまでも出てこない。", "Once it's in your shoes, it stays."));
    add(Flour, ItemCategory::Alchemy10Alchemy, 1, Text("小麦粉", "Flour"),
        Text("ふくろより、エプロンに多い。", "More on the apron than in the bag."));
    add(Honey, ItemCategory::Alchemy03Fluid, 2, Text("はちみつ", "Honey"),
        Text("花の名前を、ぜんぶ知っている味。", "It knows every flower by name."));
    add(Milk, ItemCategory::Alchemy03Fluid, 1, Text("ミルク", "Milk"),
        Text("しぼりたて。まだ、あたたかい。", "Still warm from the cow."));
    add(Egg, ItemCategory::Alchemy11Other, 1, Text("たまご", "Egg"),
        Text("走らないで運ぶこと。", "No running, please."));
    add(LakeFish, ItemCategory::Alchemy11Other, 1, Text("湖の魚", "Lake fish"),
        Text("大きさは、話すたびに増える。", "It grows each time somebody tells of it."));
    add(Cheese, ItemCategory::Alchemy11Other, 1, Text("チーズ", "Cheese"),
        Text("穴の分は、おまけ。", "The holes are free."));
    // Needed by AddCoreRecipes, where one marble and two Spring water become a Lake core.
    add(GlassMarble, ItemCategory::Alchemy11Other, 2, Text("ガラス玉", "Glass marble"),
        Text("のぞくと、村がさかさまになる。", "Look through it: the village is upside down."));
    add(ClockGear, ItemCategory::Alchemy11Other, 3, Text("時計の歯車", "Clock gear"),
        Text("まわすと、五分もどる気がする。", "Turn it, and it feels five minutes earlier."));
}

// Adds the equipment of higher craftsmanship. AddRecipes makes most of it, and AddAwakenings leads
// to some of the weapons. Stats that a call leaves out keep their defaults; those it names must
// stand in the order in which the struct declares them, or the initializer doesn't compile.
void AddMasterpieces(Tables& tables) {
    // 176 contains all the bits of 160, so testing bits wouldn't tell the two apart. Compare whole
    // values, as isWeapon does.
    constexpr std::int32_t oneHand = 160, bothHands = 176; // ItemEquipFlag
    // Both combine Armor with the place where the piece is worn. isWeapon relies on these sums
    // being different from oneHand and bothHands.
    const std::int32_t leftHand = Flags(ItemEquipFlag::Armor, ItemEquipFlag::LeftArm),
                       accessory = Flags(ItemEquipFlag::Armor, ItemEquipFlag::Accessory);
    const auto add = [&](std::int32_t id, ItemCategory category, std::int32_t equipFlags, std::int32_t rarity,
                         CharacterStatusEquipParameter status, const char* name, const char* explanation) {
        // Decides about the look and both note times. A weapon with any other combination of flags
        // would count as armour here and get 0 for all three.
        const bool isWeapon = equipFlags == oneHand || equipFlags == bothHands;
        // Rods get 2, bows 3 and other weapons 1, from the axe to the twin knives. Shields and
        // accessories get 0. The order matters: asking first whether it is a weapon keeps armour
        // out of the other cases.
        const std::int32_t look = !isWeapon                       ? 0
                                  : category == ItemCategory::Rod ? 2
                                  : category == ItemCategory::Bow ? 3
                                                                  : 1;
        AddEquipment(tables, id,
                     {.name = name,
                      .explanation = explanation,
                      .itemCategory = category,
                      .equipFlags = equipFlags,
                      .rareRank = rarity,
                      .status = status,
                      .maleEquipDisplayId = look,
                      .femaleEquipDisplayId = look,
                      .noteIntervalMsTime = isWeapon ? 1200 : 0,
                      .noteAnimationMsTime = isWeapon ? 600 : 0});
    };
    add(LoggersAxe, ItemCategory::TwoHandAxe, bothHands, 2, {.attack = 38}, Text("伐採の大斧", "Logger's axe"),
        Text("木には、ひと声かけてから。", "Always ask the tree first."));
    add(CarpentersMallet, ItemCategory::Mallet, oneHand, 1, {.attack = 14}, Text("大工の木づち", "Carpenter's mallet"),
        Text("親指に、気をつけて。", "Mind your thumb."));
    add(RiceMallet, ItemCategory::TwoHandMallet, bothHands, 3, {.attack = 52, .magicAttack = 4},
        Text("もちつきの杵", "Rice mallet"),
        Text("年に一度の、晴れ舞台。", "Once a year, it is the star of the village."));
    // One-handed, because an IronSword can turn into it, and AddAwakenings needs both weapons of a
    // pair to occupy the same hands. The same goes for Moon rod and Star sword below.
    add(Harpoon, ItemCategory::Spear, oneHand, 2, {.attack = 24}, Text("漁師の銛", "Fisherman's harpoon"),
        Text("トビンのお父さんが使っていた。", "Tobin's father used it."));
    add(TwinKnives, ItemCategory::DualWeapon, bothHands, 3, {.attack = 36, .magicAttack = 8},
        Text("双子のナイフ", "Twin knives"),
        Text("けんかしても、ならんで眠る。", "They quarrel, and sleep side by side."));
    // Needs both hands for the same reason: it is what a ShortBow turns into.
    add(LakeBow, ItemCategory::Bow, bothHands, 4, {.attack = 54, .magicAttack = 12}, Text("湖の弓", "Lake bow"),
        Text("弦をはじくと、水面に輪がひろがる。", "Pluck the string, and rings spread over the water."));
    add(MoonRod, ItemCategory::Rod, oneHand, 4, {.attack = 10, .magicAttack = 56}, Text("月の杖", "Moon rod"),
        Text("新月の日は、すこしだけ軽い。", "A little lighter when the moon is new."));
    // The other way on from a MoonlitSword. It has 78 attack and 40 magic attack, where
    // FullMoonSword has 66 and 36, and it asks for a higher limit break and more gold.
    add(StarSword, ItemCategory::Sword, oneHand, 5, {.attack = 78, .magicAttack = 40}, Text("星の剣", "Star sword"),
        Text("ねがいごとには、切れ味がある。", "Some wishes have an edge."));
    // From here on, nothing is a weapon, so the look and the note times are 0.
    add(TurtleShield, ItemCategory::Shield, leftHand, 3, {.maxHitPoint = 60, .defense = 22},
        Text("かめの盾", "Turtle shield"),
        Text("持ち主は、もっと大きい家に引っこした。", "Its owner has moved to a bigger house."));
    add(MoonShield, ItemCategory::Shield, leftHand, 4, {.maxHitPoint = 80, .defense = 30, .magicDefense = 20},
        Text("月の盾", "Moon shield"), Text("雲のうしろにいるつもりで。", "Pretend to be behind a cloud."));
    add(CloverCharm, ItemCategory::Accessory, accessory, 3, {.maxHitPoint = 40, .attack = 6, .magicAttack = 6},
        Text("四つ葉のおまもり", "Clover charm"),
        Text("枯れないのは、運がいいから。", "It never wilts. That's luck for you."));
    add(AmberRing, ItemCategory::Accessory, accessory, 2, {.defense = 8}, Text("こはくの指輪", "Amber ring"),
        Text("指先だけ、夏。", "Summer, for one finger."));
    add(RoseBrooch, ItemCategory::Accessory, accessory, 3, {.magicAttack = 12, .magicDefense = 8},
        Text("ばらのブローチ", "Rose brooch"),
        Text("とげは、内側にない。だいじょうぶ。", "No thorns on the inside. We checked."));
    add(MoonEarring, ItemCategory::Accessory, accessory, 4, {.maxHitPoint = 60, .magicDefense = 24},
        Text("月の耳かざり", "Moon earring"),
        Text("片方だけなのは、月がひとつだから。", "There is only one, as with the moon."));
    add(StarPendant, ItemCategory::Accessory, accessory, 5,
        {.maxHitPoint = 120, .attack = 16, .magicAttack = 16, .magicDefense = 16},
        Text("星のペンダント", "Star pendant"),
        Text("だれかの、帰り道の目じるし。", "It shows somebody the way home."));
}

// Fills the synthesis menu. A recipe stores only IDs and numbers, so it may use something that a
// later recipe makes: the Moon whetstone stands well before the Whetstone it consumes. Some
// ingredients, such as Salve and WillowRod, are not added by AddCrafts itself.
void AddRecipes(Tables& tables) {
    using Materials = std::initializer_list<std::pair<std::int32_t, std::int32_t>>;
    // Counted up before use, so the first recipe gets 1 and the last of the 38 gets 38. A recipe
    // inserted in the middle shifts the IDs of all that follow; one added at the end leaves them
    // alone. AddCoreRecipes continues from the last record.
    std::int32_t id = 0;
    const auto add = [&](std::int32_t made, std::int32_t count, std::int32_t minutes, Materials materials,
                         const char* explanation) {
        // count is how many pieces one run yields, and materialItemNum how many kinds go in.
        // Strong salve lists three kinds, so it gets 3, though it takes four pieces.
        RecipeData& recipe = Add(*tables.masterRecipeData, ++id,
                                 {.explanation = explanation,
                                  .finishedItemId = made,
                                  .finishedItemNum = count,
                                  .timeMinute = minutes,
                                  .materialItemNum = static_cast<std::int32_t>(materials.size())});
        // Both lists grow together, so position i of one belongs to position i of the other.
        // Strong salve stores the numbers 2, 1, 1 in the order in which its materials are written.
        for (const auto& [item, needed] : materials) {
            recipe.materialItemIds.push_back(item);
            recipe.materialItemNums.push_back(needed);
        }
    };
    add(StrongSalve, 1, 5, {{Salve, 2}, {MorningDew, 1}, {GlassBottle, 1}},
        Text("まぜて、ねかせて、ふたをする。", "Mix, let it rest, put the lid on."));
    add(RevivalBell, 1, 30, {{MoonbellPetal, 2}, {ShinyScale, 3}}, Text("花びらは、さいごに。", "Petals go in last."));
    add(MoonWhetstone, 1, 60, {{Whetstone, 5}, {MoonbellPetal, 1}, {EtherShard, 2}},
        Text("砥石をひと晩、月にあてておく。", "Leave it out under the moon."));
    add(BellCharm, 1, 20, {{MoonbellPetal, 1}, {Linen, 2}, {OldButton, 1}},
        Text("鈴は、ひもより先に。", "First the bell, then the string."));
    // One run yields two glasses, which is just what a Picnic basket takes. So a basket needs
    // three apples for its juice.
    add(AppleJuice, 2, 0, {{Apple, 3}}, Text("しぼって、こして、すぐ飲む。", "Press, strain, drink at once."));
    add(PeppermintDrops, 5, 0, {{Honey, 1}, {Sage, 1}}, Text("固まる前に丸める。", "Roll them before they set."));
    add(CarrotSoup, 1, 0, {{Carrot, 2}, {SpringWater, 1}, {RockSalt, 1}},
        Text("ことこと、にんじんがやわらかくなるまで。", "Simmer until the carrots give in."));
    add(GrilledFish, 1, 0, {{LakeFish, 1}, {RockSalt, 1}},
        Text("皮がぱりっとしたら、できあがり。", "Done when the skin crackles."));
    add(CheeseToast, 1, 0, {{HoneyBread, 1}, {Cheese, 1}},
        Text("火のそばで、目をはなさない。", "Near the fire. Don't look away."));
    add(TrailBar, 3, 0, {{Chestnut, 2}, {Honey, 1}, {Flour, 1}},
        Text("ぎゅっと押して、切りわける。", "Press it flat, then cut it up."));
    add(MushroomStew, 1, 0, {{WildMushroom, 3}, {Milk, 1}, {Sage, 1}},
        Text("きのこは、ヘイゼルに見せてから。", "Show Hazel the mushrooms first."));
    add(PumpkinPudding, 2, 0, {{Pumpkin, 1}, {Egg, 2}, {Milk, 1}},
        Text("むらす。のぞかない。", "Steam it. No peeking."));
    add(WalnutCake, 1, 10, {{Flour, 2}, {Egg, 2}, {Honey, 1}, {Chestnut, 3}},
        Text("四つの材料と、がまん。", "Four things, and patience."));
    add(BerryPie, 1, 5, {{RedBerry, 4}, {Flour, 2}, {Egg, 1}},
        Text("つまみ食いは、三つまで。", "You may taste three berries."));
    add(HoneyMilk, 1, 0, {{Milk, 1}, {Honey, 1}}, Text("あたためて、まぜるだけ。", "Warm it and stir."));
    add(PancakeTower, 1, 0, {{Flour, 3}, {Egg, 3}, {Milk, 2}, {Honey, 1}, {RedBerry, 2}},
        Text("五段から先は、自己責任。", "Above five storeys, you are on your own."));
    // Made of finished things: bread, a pie and juice, wrapped in linen. The pie takes 5 minutes
    // of its own, so a basket from scratch, with the bread at hand, takes 20.
    add(PicnicBasket, 1, 15, {{HoneyBread, 2}, {BerryPie, 1}, {AppleJuice, 2}, {Linen, 1}},
        Text("すきまに、りんごジュース。", "The juice goes into the gaps."));
    // Yields two, while the next tonic takes two, so one run here is enough for one Forest tonic.
    add(MeadowTonic, 2, 0, {{Sage, 2}, {SpringWater, 1}, {GlassBottle, 1}},
        Text("葉は、朝のうちに。", "Pick the leaves in the morning."));
    add(ForestTonic, 1, 10, {{MeadowTonic, 2}, {TreeSap, 1}, {PineBranch, 1}},
        Text("松のかおりが立つまで。", "Until it smells of pine."));
    add(LakeTonic, 1, 30, {{ForestTonic, 2}, {ShinyScale, 2}, {MorningDew, 2}},
        Text("ゆっくり、時計まわりに。", "Slowly, and clockwise."));
    add(MoonTonic, 1, 120, {{LakeTonic, 2}, {MoonScale, 1}, {MoonbellPetal, 2}},
        Text("月の出から、月の入りまで。", "From moonrise to moonset."));
    // The end of the chain. One Star tonic takes 2 Moon, 4 Lake, 8 Forest and 16 Meadow tonics, or
    // 8 runs of the first recipe. One after the other, that is 1440 + 240 + 120 + 80 = 1880
    // minutes, so a small change early in the chain is multiplied here.
    add(StarTonic, 1, 1440, {{MoonTonic, 2}, {StarSand, 2}, {StarFragment, 1}},
        Text("まる一日、空の下に。", "A whole day under the sky."));
    // Two Strong salves mean four Salve, two Morning dew and two bottles, before the wax and the
    // ink.
    add(GlowingBalm, 1, 15, {{StrongSalve, 2}, {Beeswax, 2}, {GlowingInk, 1}},
        Text("ひかったら、火を止める。", "When it glows, take it off the fire."));
    // Builds on two Revival bells, so it takes four petals and six scales in all, and 30 + 30 + 90
    // = 150 minutes when made one after the other.
    add(SilverBell, 1, 90, {{RevivalBell, 2}, {Moonstone, 1}, {SilkThread, 1}},
        Text("月長石は、音がすむように。", "The moonstone clears its voice."));
    // Two for each run. The Moon whetstone takes five, so it needs three runs and leaves one over.
    add(Whetstone, 2, 0, {{IronOre, 1}, {SpringWater, 1}}, Text("平らなところをさがす。", "Look for the flat side."));
    add(IronSword, 1, 20, {{IronOre, 6}, {PineBranch, 2}, {SoftHide, 1}},
        Text("ガリックが横で見ている。", "Garrick is watching."));
    add(LoggersAxe, 1, 30, {{IronOre, 8}, {OakTwig, 4}}, Text("柄は、長めに。", "Make the handle a bit longer."));
    // Driftwood and fang are the same as for turning an IronSword into a Harpoon. The four ore
    // stand in for the sword and the 200 gold.
    add(Harpoon, 1, 20, {{IronOre, 4}, {Driftwood, 2}, {OldFang, 1}},
        Text("先は、なめないこと。", "Don't lick the tip."));
    add(LakeBow, 1, 240, {{SilverBirch, 3}, {SilkThread, 2}, {MoonScale, 1}},
        Text("弦は、水辺で張る。", "String it by the water."));
    // Starts from a WillowRod, while AddAwakenings starts from a CrystalRod. Both ways take two
    // Moonstone.
    add(MoonRod, 1, 240, {{WillowRod, 1}, {Moonstone, 2}, {MoonbellPetal, 3}},
        Text("柳の杖に、月をひとつ。", "A willow rod, and a moon for its tip."));
    // Takes the same sword, fragments and opal as the way through AddAwakenings. That one asks for
    // gold, level and limit break; this one asks for time, 2 * 1440 = 2880 minutes. Keep the
    // materials in step if the two ways are to stay comparable.
    add(StarSword, 1, 2880, {{MoonlitSword, 1}, {StarFragment, 3}, {SunOpal, 1}},
        Text("まる二日、ねがいつづける。", "Keep wishing for two days."));
    // Uses up an OakShield, so the better shield replaces the old one instead of joining it.
    add(TurtleShield, 1, 60, {{OakShield, 1}, {BeetleShell, 6}, {BarkLeather, 3}},
        Text("すきまなく、ならべる。", "No gaps, please."));
    add(CloverCharm, 1, 10, {{FourLeafClover, 1}, {Linen, 1}, {Beeswax, 1}},
        Text("葉を、折らないように。", "Careful with the leaves."));
    add(AmberRing, 1, 15, {{Amber, 2}, {IronOre, 1}},
        Text("指より、すこし大きく。", "A little bigger than the finger."));
    add(RoseBrooch, 1, 30, {{RoseQuartz, 2}, {SilkThread, 1}, {OldButton, 1}},
        Text("ボタンは、うら側に。", "The button goes at the back."));
    add(MoonEarring, 1, 120, {{Moonstone, 1}, {MoonScale, 2}}, Text("ひとつだけ作る。", "Make only one."));
    // Its Star cloth comes from the next recipe, which takes 480 minutes. With both, a pendant
    // takes 1920 minutes, one cloth and two fragments, and the Lake pendant is used up.
    add(StarPendant, 1, 1440, {{LakePendant, 1}, {StarFragment, 2}, {StarCloth, 1}},
        Text("湖に星をうつす。", "Let the lake reflect a star."));
    add(StarCloth, 1, 480, {{SilkThread, 5}, {StarSand, 2}, {GlowingInk, 1}},
        Text("夜に織って、朝にたたむ。", "Weave by night, fold in the morning."));
}

} // namespace

// Call this before AddCores, which numbers its recipes from the last one added here. The steps
// inside are linked by ID only: items come first, and then the recipes that make and consume them.
void AddCrafts(Tables& tables) {
    AddFood(tables);
    AddStuffs(tables);
    AddMasterpieces(tables);
    AddRecipes(tables);
}

} // namespace world
