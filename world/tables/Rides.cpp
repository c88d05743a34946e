// Mounts, which are summoned with a treat.

#include "core/const/AnimationGroupConstant.h"
#include "data/master/avatar/AnimationPlayableList.h"
#include "data/master/avatar/MasterAvatarRideData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/ride/MasterRideCharacterData.h"
#include "data/master/ride/MasterRideCoordinateData.h"
#include "data/master/ride/MasterRideLevelUpData.h"
#include "world/tables/Gifts.h"
#include "world/tables/Ids.h"
#include "world/tables/Items.h"
#include "world/tables/Tables.h"

namespace world {
namespace {

using namespace game;
using RideEffect = AbilityEffectParameter;
using Motion = AnimationGroupConstant;

// ID of the one level table that all mounts share; AddRide writes it into each mount's
// levelupTableId.
constexpr std::int32_t rideLevels = 1;
constexpr std::int32_t mountMoves = 1, riderMoves = 2; // IDs of blend trees, controlled by the time spent moving
// Each mount has a block of five passive IDs: mount 1 has 801 to 805, mount 2 has 806 to 810. A
// sixth gift would need an ID from the next mount's block, and raising passivesOfRide moves the
// blocks of all mounts but the first.
constexpr std::int32_t firstRidePassive = 801, passivesOfRide = 5;
constexpr float untilFullSpeed = 0.4f; // in seconds

// Adds the items that mounts cost. The brushes are in the same category as the treats, but AddRide
// spends them differently: silver ones on limit breaks, the golden one on the second look.
void AddTreats(Tables& tables) {
    const auto add = [&](Lure id, std::int32_t rarity, const char* name, const char* explanation) {
        Add(*tables.masterItemData, id,
            {.name = name,
             .explanation = explanation,
             .itemCategory = ItemCategory::RideItem,
             .flags = inBags | Flags(ItemFlag::StackEnabled),
             .rareRank = rarity,
             .favorability = 1});
    };
    add(SugarLump, 1, Text("角砂糖", "Sugar lump"),
        Text("ひとつで、羊がふり向く。三つで、ついてくる。", "One makes a sheep look. Three make a friend."));
    add(CloverBunch, 2, Text("クローバーの束", "Bunch of clover"),
        Text("月うさぎの、大好物。", "What hares dream of at full moon."));
    add(LettuceHeart, 2, Text("レタスの芯", "Lettuce heart"),
        Text("いそいで食べる人は、いない。ひとりをのぞいて。", "Nobody eats it in a hurry. Almost nobody."));
    add(WarmScone, 3, Text("焼きたてスコーン", "Warm scone"),
        Text("ガチョウに見られている。", "A goose is watching you."));
    add(SilverBrush, 2, Text("銀のブラシ", "Silver brush"),
        Text("毛なみをととのえると、背すじものびる。", "Brushed mounts stand a little taller."));
    add(GoldenBrush, 4, Text("金のブラシ", "Golden brush"),
        Text("毛の色まで変わる。", "It even changes the colour of their coats."));
}

// Idle and running animations, for the mount and its rider.
void AddMoves(Tables& tables) {
    // Adds one motion to a blend tree. A tree is made of several rows with the same ID, so this ID
    // isn't unique in the table. Simple1D blends along the first parameter alone, which is why the
    // second coordinate stays 0.
    const auto add = [&](std::int32_t tree, std::int32_t motion, float seconds) {
        Add(*tables.animPlayableList, tree,
            {.blendTreeType = AnimationBlendTreeType::Simple1D,
             .animGroupId = motion,
             .blendParamType1 = AnimationBlendParameterType::MoveElapsedTime,
             .blendParamType2 = AnimationBlendParameterType::MoveElapsedTime,
             .position = {seconds, 0}});
    };
    add(mountMoves, Motion::ANIM_COMMON_IDLE, 0);
    // Between the two positions, the motions are mixed: after 0.1 of the 0.4 seconds, the pose is
    // one quarter running.
    add(mountMoves, Motion::ANIM_COMMON_RUN, untilFullSpeed);
    add(riderMoves, 10901, 0);
    // The rider's tree has the same positions as the mount's, so that both reach their running
    // pose at the same moment.
    add(riderMoves, 10902, untilFullSpeed);
}

// Texts of a mount's second look; the first look takes its own from RideCharacterData. The strings
// aren't owned, so they must outlast the AddRide call that reads them.
struct RideLook {
    const char* name;
    const char* explanation;
};

// Adds the row of passives that AddRide refers to by passiveTableId, and lets the shared AddGifts
// fill its levels. IDs of mounts must start at 1: an ID of 0 would give a block from 796, below
// firstRidePassive.
void AddGifts(Tables& tables, Ride id, std::initializer_list<Gift> gifts) {
    AddGifts(tables, *tables.masterRideSkillPassiveData, Add(*tables.masterRidePassiveBuffData, id).levels,
             firstRidePassive + (id - 1) * passivesOfRide, gifts);
}

// Adds the seats. A rider's feet are placed 0.6 below the saddle, so that the hips are just above it.
void AddSeats(Tables& tables, Ride id, float speed, bool hasTwo) {
    // The row has the mount's own ID, because both looks point to it with rideCoordId. They
    // therefore share speed, camera and seats.
    RideCoordinateData& coordinate = Add(*tables.masterRideCoordinateData, id);
    coordinate.moveSpeed = speed;
    coordinate.cameraOffset = 0.5f;
    coordinate.rideAnimBlendTreeId = mountMoves;
    coordinate.rideMotionPath = "saddle";
    // The flag doubles as the index: false is seat 0, true is seat 1. For a mount with one seat,
    // the second entry keeps its defaults and has no bone name.
    for (const bool isSecond : {false, true}) {
        if (isSecond && !hasTwo)
            break;
        RideSeatData& seat = coordinate.seats[isSecond];
        seat.animBlendTreeId = riderMoves;
        seat.boneName = isSecond ? "SecondSeat" : "Seat";
        seat.controlPoint = RideSeatControlPoint::Hips;
        seat.offsets.fill({0, -0.6f, 0});
    }
}

// Adds a mount with its two looks, its limit breaks and its finds. The caller fills in what
// differs between mounts; the IDs that link the tables are set here, so values given for them
// would be overwritten. The passives and seats come from AddGifts and AddSeats, which must be
// called with the same ID.
void AddRide(Tables& tables, Ride id, const std::string& model, RideCharacterData ride, const RideLook& second,
             std::initializer_list<std::pair<std::int32_t, std::int32_t>> finds) {
    // Has to come before the first look is added, since that row copies the explanation with its
    // line breaks.
    ride.explanation = BreakLines(ride.explanation, listWidth, listLines);
    // The looks of mount 3 are 31 and 32. With ten numbers for each mount, the looks of two mounts
    // can't collide.
    const std::int32_t looks[] = {id * 10 + 1, id * 10 + 2};
    ride.openLookId = looks[0];
    ride.levelupTableId = rideLevels;
    ride.passiveTableId = id;
    // Must agree with the three limit breaks added below.
    ride.maxLimitBreak = 3;
    // Copied now, because ride is moved into its table before the limit breaks and finds need
    // these values.
    const std::int32_t treat = ride.itemId, rarity = ride.rarity;
    Add(*tables.masterRideOpenLookData, looks[0],
        {.rideMasterId = id, .avatarLookId = looks[0], .name = ride.name, .explanation = ride.explanation});
    // This look costs a golden brush, whereas the row of the first one names no item.
    Add(*tables.masterRideOpenLookData, looks[1],
        {.rideMasterId = id,
         .avatarLookId = looks[1],
         .name = second.name,
         .explanation = BreakLines(second.explanation, listWidth, listLines),
         .itemId = GoldenBrush,
         .itemCount = 1});
    Add(*tables.masterRideCharacterData, id, std::move(ride));
    // The second look has a model of its own, such as actor/sheep2, but uses the motions in
    // actor/sheep. Its skeleton must therefore fit the first model's animations.
    for (const bool isSecond : {false, true})
        Add(*tables.masterAvatarRideData, looks[isSecond],
            {.modelPath = "actor/" + model + (isSecond ? "2" : ""), .motionPath = "actor/" + model, .rideCoordId = id});
    // The price grows with rarity: 200, 500 and 1000 for the sheep, 600, 1500 and 3000 for the
    // goose. All three steps together take six silver brushes and seven treats.
    Add(*tables.masterRideLimitBreakData, id,
        {.levels = {{1, 200 * rarity, {{SilverBrush, 1}}},
                    {2, 500 * rarity, {{SilverBrush, 2}, {treat, 2}}},
                    {3, 1000 * rarity, {{SilverBrush, 3}, {treat, 5}}}}});
    // The reward's lists are parallel: entry i of each one describes the same item, so every find
    // has to add to all four.
    QuestRewardData found;
    for (const auto& [item, count] : finds) {
        found.rewardItemIds.push_back(item);
        found.rewardItemLevels.push_back(1);
        found.rewardItemLimitBreaks.push_back(0);
        found.rewardItemNums.push_back(count);
    }
    if (rarity > 1) { // common mounts give their finds for free
        // These lists are parallel, too. GetPrice in Script.cpp reads the IDs and amounts, so a
        // script of a map or actor that gives these finds needs an Offer.
        found.costItemIds = {treat};
        found.costItemLevels = {0};
        found.costItemNums = {1};
    }
    Add(*tables.masterQuestRewardData, rideFinds + id, std::move(found));
}

} // namespace

// Adds what the mounts share, then each mount with AddRide, AddGifts and AddSeats. The three calls
// are linked only by the ID they are given.
void AddRides(Tables& tables) {
    AddTreats(tables);
    AddMoves(tables);
    RideLevelUpData& levels = Add(*tables.masterRideLevelUpData, rideLevels);
    // The amounts grow with the square of the level: 23 at level 1, 815 at level 10 and 12183 at
    // level 39, the last entry.
    for (std::int32_t level = 1; level < 40; ++level)
        levels.levels.push_back({level, 15 + 8 * level * level});
    // Rank 1 gives a maximum level of 10, rank 3 one of 20.
    for (std::int32_t rank = 1; rank <= 9; ++rank)
        Add(*tables.masterRideRarityData, rank, {.maxLevel = 5 + 5 * rank, .maxDisplayLimitBreak = 3});

    AddRide(tables, CloudSheep, "sheep",
            {.name = Text("くもひつじ", "Cloud sheep"),
             .explanation = Text("ふかふかで、ときどき眠い。", "Very soft, and sometimes asleep."),
             .detailExplanation = Text("雨の日は、すこし重い。晴れると、また走る。",
                                       "A little heavier in the rain. It runs again when the sun is out."),
             .rarity = 1,
             .itemId = SugarLump,
             .itemCount = 3},
            {Text("チョコひつじ", "Cocoa sheep"), Text("においも、すこし甘い。", "It even smells a little sweet.")},
            {{Wool, 2}, {LettuceHeart, 1}});
    // The amount of a gift is also written out in both languages, so a change has to be made in
    // three places.
    AddGifts(tables, CloudSheep,
             {{1, RideEffect::MaxHP, 8, Text("ふかふか", "Softness"), Text("最大HPが8上がる。", "Max. HP +8.")},
              {8, RideEffect::PhysicalDefense, 2, Text("厚い毛", "Thick wool"), Text("防御が2上がる。", "Defence +2.")},
              {15, RideEffect::MaxHP, 10, Text("ひなたぼっこ", "A place in the sun"),
               Text("最大HPが10上がる。", "Max. HP +10.")},
              {25, RideEffect::MagicDefense, 3, Text("雲のなか", "Head in the clouds"),
               Text("魔法防御が3上がる。", "Magic defence +3.")}});
    AddSeats(tables, CloudSheep, 8.5f, false);

    // Some finds are treats for other mounts: the sheep finds lettuce hearts for the snail, and
    // the hare finds scones for the goose.
    AddRide(tables, MoonHare, "hare",
            {.name = Text("月うさぎ", "Moon hare"),
             .explanation = Text("ひと跳びで、風の先。", "One leap, and the wind is behind you."),
             .detailExplanation = Text("耳をすますと、月のもちつきが聞こえるらしい。",
                                       "It listens to the moon. It won't tell what it hears."),
             .rarity = 2,
             .itemId = CloverBunch,
             .itemCount = 2},
            {Text("夜うさぎ", "Night hare"), Text("新月の夜の、空の色。", "The colour of a night without a moon.")},
            {{MoonDust, 1}, {WarmScone, 1}});
    AddGifts(tables, MoonHare,
             {{1, RideEffect::PhysicalAttack, 2, Text("強い足", "Strong legs"), Text("攻撃が2上がる。", "Attack +2.")},
              {12, RideEffect::BattleExp, 5, Text("長い耳", "Long ears"),
               Text("戦闘の経験値が5%増える。", "5% more experience from battles.")}});
    AddSeats(tables, MoonHare, 10.5f, false);

    AddRide(tables, SwiftSnail, "snail",
            {.name = Text("韋駄天かたつむり", "Swift snail"),
             .explanation = Text("村いちばんの速さ。本人も、おどろいている。",
                                 "The fastest in the village. The snail is surprised, too."),
             .rarity = 2,
             .itemId = LettuceHeart,
             .itemCount = 2},
            {Text("みなとかたつむり", "Harbour snail"), Text("波の音がする。", "There are waves in its shell.")},
            {{SpringWater, 2}, {Sage, 1}});
    AddGifts(
        tables, SwiftSnail,
        {{1, RideEffect::PhysicalDefense, 3, Text("まるい屋根", "Round roof"), Text("防御が3上がる。", "Defence +3.")},
         {12, RideEffect::BattleMoney, 5, Text("ひろいもの", "A find"),
          Text("戦闘のゴールドが5%増える。", "5% more gold from battles.")}});
    // The highest speed of the four. The snail's explanation promises this, so a faster mount
    // would make it untrue.
    AddSeats(tables, SwiftSnail, 11.5f, false);

    AddRide(tables, LakeGoose, "goose",
            {.name = Text("みずうみガチョウ", "Lake goose"),
             .explanation =
                 Text("ふたり乗り。前の人が、パンを持つこと。", "Seats two. Whoever sits in front holds the bread."),
             .detailExplanation = Text("スカーフは、トビンのおかみさんの手あみ。", "Tobin's wife knitted the scarf."),
             .rarity = 3,
             .itemId = WarmScone,
             .itemCount = 2,
             .flags = Flags(RideCharacterFlag::RideListForceShowEnabled)},
            {Text("こがねガチョウ", "Golden goose"), Text("卵は、ふつう。", "The eggs are quite ordinary.")},
            {{DandelionFluff, 3}, {StarDust, 1}});
    AddGifts(
        tables, LakeGoose,
        {{1, RideEffect::MagicAttack, 2, Text("ひと声", "A honk"), Text("魔法攻撃が2上がる。", "Magic attack +2.")},
         {15, RideEffect::MaxHP, 15, Text("ならんで泳ぐ", "Side by side"),
          Text("最大HPが15上がる。", "Max. HP +15.")}});
    // The only mount with two seats, so its models need a SecondSeat bone besides Seat.
    AddSeats(tables, LakeGoose, 9.5f, true);

    // Four sugar lumps cover the sheep's three, and two bunches of clover are just enough for the
    // hare. The single scone is one short of the goose's two.
    GiveAtFirst(tables, {{SugarLump, 4}, {CloverBunch, 2}, {WarmScone, 1}, {SilverBrush, 2}, {GoldenBrush, 1}});
}

} // namespace world
