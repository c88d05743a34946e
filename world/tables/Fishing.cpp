// The fish of the lake, their bait and hours, and the fishing instructor on the pier.

#include "data/master/activity/MasterFishData.h"
#include "data/master/activity/MasterFishingData.h"
#include "data/master/avatar/MasterCoordinateData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/message/item/TradeMessages.h"
#include "world/tables/Ids.h"
#include "world/tables/Items.h"
#include "world/tables/People.h"
#include "world/tables/Quests.h"
#include "world/tables/Script.h"

namespace world {
namespace {

using namespace game;

// Used both for the fishing place and for its point, whose rows AddPier adds under this ID.
constexpr std::int32_t pier = 1;
// Bits, so that a fish can combine them: Day | Evening is 3, and Always is all three. Day, Evening
// and Night also serve as the IDs of the drop tables. Always and other combinations occur only in
// Fish::times and have no table.
enum Time : std::int32_t { Day = 1, Evening = 2, Night = 4, Always = 7 }; // each has a separate table of bites

// IDs of reward rows, counted up from the first: Worms is 57001 and MoonForScales 57004. AddTrades
// fills them and Sula's script refers to them. Add new ones at the end, so that the others keep
// their numbers.
enum SulasTrade : std::int32_t { DailyBait = 57000, Worms, Dough, Fireflies, MoonForScales };

// What is particular to one kind of fish. Its ID isn't stored, as it follows from the position in
// GetFish.
struct Fish {
    const char *name, *explanation;
    // Rarity runs from 1 to 5 and also determines how long the player must wait and how often the
    // fish bites. It must not be 0, because AddBites divides by it. The sizes ascend from minSize
    // through baseSize to maxSize.
    std::int32_t rarity, minSize, baseSize, maxSize; // sizes in millimetres
    // A combination of Time bits. The fish is entered in the drop table of each time that is set.
    std::int32_t times;
    // The only bait that this fish takes.
    Angling bait;
};

// Returns the fish in the order of their IDs, like the models in things/Fish.cpp.
std::vector<Fish> GetFish() {
    // The position decides the ID, the number in the book and the name of the model: the minnow is
    // FirstFish and number 1, the keeper of the lake FirstFish + 23 and number 24. Add new fish at
    // the end, as an insertion would give every later fish another ID and another model.
    return {{Text("ひそひそメダカ", "Whispering minnow"),
             Text("群れでうわさ話をしている。静かにすると聞こえる。",
                  "They gossip in shoals. Keep quiet, and you can hear them."),
             1, 30, 70, 120, Always, Earthworm},
            {Text("パンコイ", "Bread carp"),
             Text("ミナのパンが焼けると、桟橋の下に集まる。", "When Mina's bread is done, they wait under the pier."),
             1, 200, 380, 700, Always, BreadDough},
            {Text("小石ハゼ", "Pebble goby"),
             Text("石のふりがうまい。たまに、石のほうがまねをする。",
                  "Very good at being a pebble. Some pebbles are good at being a goby."),
             1, 50, 110, 190, Day | Evening, Earthworm},
            {Text("アシベパーチ", "Reed perch"),
             Text("アシのあいだで、かくれんぼをしている。まだ鬼が来ない。",
                  "It is playing hide and seek in the reeds. Nobody has come yet."),
             1, 140, 260, 420, Day, Earthworm},
            {Text("銀のウグイ", "Silver dace"), Text("雨つぶを追いかけて、はねる。", "It leaps after raindrops."), 1,
             120, 240, 380, Day | Evening, Earthworm},
            {Text("ねぼけナマズ", "Sleepy catfish"),
             Text("釣られたことに、まだ気づいていない。", "It hasn't noticed yet that it was caught."), 2, 300, 600,
             1100, Evening | Night, Earthworm},
            {Text("そばかすマス", "Freckled trout"),
             Text("夏になると、そばかすが増える。", "It gets more freckles every summer."), 2, 220, 420, 680,
             Day | Evening, Earthworm},
            {Text("るり鈴イワナ", "Bluebell char"),
             Text("泳ぐと、かすかに鈴の音がする。", "There's a faint ringing when it swims."), 3, 180, 340, 560,
             Evening | Night, FireflyLure},
            {Text("ともしびウオ", "Lantern fish"),
             Text("こわがりで、あかりを消して寝られない。", "It's afraid of the dark, and never puts its light out."),
             2, 90, 180, 300, Night, FireflyLure},
            {Text("月影エイ", "Moonshade ray"),
             Text("夜ごと、湖の底から月を見にくる。", "Every night it comes up to look at the moon."), 4, 500, 900,
             1500, Night, MoonLure},
            {Text("ポケットうなぎ", "Pocket eel"),
             Text("せまい所が好き。ポケットには、ご用心。", "It likes narrow places. Mind your pockets."), 2, 350, 700,
             1200, Evening | Night, Earthworm},
            {Text("ボタンカレイ", "Button flounder"),
             Text("落としたボタンの行き先は、だいたいここ。", "This is where lost buttons go."), 2, 110, 220, 360,
             Day | Evening, BreadDough},
            {Text("じいさまカマス", "Grandfather pike"),
             Text("昔話が長い。歯は、もうあまりない。", "It tells long stories, and has few teeth left."), 4, 600, 950,
             1500, Evening | Night, FireflyLure},
            {Text("うめぼしフグ", "Pickled puffer"),
             Text("ふくれると、すっぱい顔になる。", "It makes a sour face when it puffs up."), 2, 80, 160, 260,
             Day | Evening, BreadDough},
            {Text("リボンドジョウ", "Ribbon loach"), Text("ちょうちょ結びになって眠る。", "It sleeps tied in a bow."),
             1, 80, 160, 280, Always, Earthworm},
            {Text("朝日マンボウ", "Sunrise sunfish"),
             Text("海とまちがえて来たが、気に入ったらしい。",
                  "It took the lake for the sea, and stayed because it's nice."),
             4, 300, 500, 900, Day, BreadDough},
            {Text("鈴なり金魚", "Bobbing goldfish"),
             Text("だれかの水そうから、冒険に出た。", "It left somebody's bowl to see the world."), 1, 60, 140, 240,
             Always, BreadDough},
            {Text("こけむしチョウザメ", "Mossback sturgeon"),
             Text("背中で、小さな花が咲くことがある。", "Small flowers grow on its back at times."), 5, 1100, 1700,
             2400, Day | Evening, Earthworm},
            {Text("星くずサケ", "Stardust salmon"),
             Text("川をのぼり、滝をのぼり、そのまま空へ行く。", "Up the river, up the falls, and on into the sky."), 4,
             400, 650, 1000, Night, MoonLure},
            {Text("茶の葉フナ", "Tea leaf bream"),
             Text("この魚のいる水は、少しだけいい香り。", "The water smells nice where it has been."), 1, 150, 280, 420,
             Day | Evening, BreadDough},
            {Text("夕立バス", "Thunder bass"),
             Text("雷が鳴ると、得意な顔で出てくる。", "When it thunders, it comes out to take the credit."), 3, 250,
             450, 750, Evening, FireflyLure},
            {Text("すみ絵ゴイ", "Inkbrush koi"),
             Text("もようは、だれかの書きかけの手紙。", "Its pattern is a letter that somebody never finished."), 3,
             300, 550, 900, Always, BreadDough},
            {Text("雲の子クジラ", "Cloud whalelet"),
             Text("雨雲といっしょに、湖に落ちてきた。帰り道を待っている。",
                  "It came down with the rain, and waits for a cloud that goes home."),
             5, 1000, 1600, 2300, Evening | Night, MoonLure},
            {Text("湖のぬし", "Keeper of the lake"),
             Text("月が落とした鈴の、番をしているという。また会おう、と笑った。",
                  "They say it guards the bell that the moon dropped. It smiled: see you again."),
             5, 1400, 2000, 2800, Night, MoonLure}};
}

// Adds each bait twice under the same ID: as an item for the bag, and as a bait with its waiting
// times in milliseconds.
void AddBaits(Tables& tables) {
    const auto add = [&](Angling id, std::int32_t rarity, std::int32_t soonest, std::int32_t latest, const char* name,
                         const char* explanation) {
        Add(*tables.masterItemData, id,
            {.name = name,
             .explanation = BreakLines(explanation, listWidth, listLines),
             .itemCategory = ItemCategory::Specialty,
             .flags = inBags | Flags(ItemFlag::StackEnabled),
             .rareRank = rarity,
             .itemEffects = {{{.type = CommandEffectType::FishingBait}}}});
        // The group is the ID of the bait, and AddBites uses the same number for its rows. This is
        // how a bait leads to its own part of a drop table.
        Add(*tables.masterFishingBaitData, id, {.hitTimeMsMin = soonest, .hitTimeMsMax = latest, .groupId = id});
    };
    add(Earthworm, 1, 3000, 9000, Text("みみず", "Earthworm"),
        Text("湖の魚は、だいたいこれが好き。", "Most fish in the lake like it."));
    add(BreadDough, 1, 4000, 10'000, Text("練りえさ", "Bread dough"),
        Text("ミナのパンを丸めたもの。コイの大好物。", "Mina's bread, rolled into balls. Carp love it."));
    add(FireflyLure, 2, 4000, 11'000, Text("ほたるの毛ばり", "Firefly lure"),
        Text("夕方と夜に光る。昼は、お休み。", "It glows in the evening and at night."));
    add(MoonLure, 4, 6000, 12'000, Text("月の毛ばり", "Moon lure"),
        Text("夜の湖の、大物むけ。", "For what comes up at night, and is large."));
}

// Adds the models for fishing, and for each fish four rows under one ID: the item, the fish, the
// reward and the model. They refer to each other by this ID, so they have to stay in step.
void AddFishKinds(Tables& tables) {
    const auto addThing = [&](std::int32_t id, const std::string& model, const std::string& motions) {
        Add(*tables.masterCoordinateData, id, {.modelPath = "actor/" + model, .motionPath = "actor/" + motions});
    };
    constexpr std::int32_t rod = 4001, treasure = 5003; // the client expects these IDs
    addThing(rod, "fishing_rod", "fishing_rod");
    // The treasure has a model of its own, but borrows the motions of the fish.
    addThing(treasure, "fishing_treasure", "fish");
    // The ID counts along with the list and must advance once for each fish, at the end of the
    // body.
    for (std::int32_t id = FirstFish; const Fish& fish : GetFish()) {
        // The item leads to its fish through value1. Rarity is used for favorability as well, so
        // changing it for the sake of fishing changes that too.
        Add(*tables.masterItemData, id,
            {.name = fish.name,
             .explanation = BreakLines(fish.explanation, listWidth, listLines),
             .itemCategory = ItemCategory::Specialty,
             .flags = inBags | Flags(ItemFlag::StackEnabled),
             .rareRank = fish.rarity,
             .favorability = fish.rarity,
             .itemEffects = {{{.type = CommandEffectType::Fish, .value1 = id}}}});
        // The book counts from 1, hence the + 1. The avatarId is the ID of the model added below.
        Add(*tables.masterFishData, id, // a fish has the name of its item
            {.rareRank = fish.rarity,
             .baseSize = fish.baseSize,
             .minSize = fish.minSize,
             .maxSize = fish.maxSize,
             .bookNo = id - FirstFish + 1,
             .avatarId = id});
        // Bites name a reward and not an item. This row turns the one into the other and gives a
        // single fish.
        Add(*tables.masterFishingRewardData, id, {.rewardItemId = id, .rewardItemNum = 1});
        // Each kind has its own model, named after its ID, while all of them share one set of
        // motions.
        addThing(id, "fish_" + std::to_string(id), "fish");
        ++id;
    }
}

// The longer the player waits, the rarer the fish, though common ones remain possible. Rows are sorted by waiting time.
void AddBites(Tables& tables, Time time, Angling bait) {
    constexpr std::int32_t tiers[] = {0, 5000, 8000}; // milliseconds
    // Rarities 1 and 2 can bite at once, 3 after five seconds, 4 and 5 after eight.
    const auto getTier = [](std::int32_t rarity) { return rarity >= 4 ? 2 : rarity >= 3 ? 1 : 0; };
    // All rows of one time share its ID, and the group tells the baits apart. The function only
    // appends, so callers must add the tiers in ascending order to keep the rows sorted. The
    // reward stays 0 for results that give nothing, such as a miss.
    const auto add = [&](int tier, std::int32_t weight, FishingDropCategory category, std::int32_t reward = 0) {
        Add(*tables.masterFishingDropData, time,
            {.groupId = bait, .timeMs = tiers[tier], .weight = weight, .dropCategory = category, .rewardId = reward});
    };
    // Finds that aren't fish come first, because they belong to tier 0. They are meant to be few:
    // with earthworms by day, they and the miss weigh 23 together, against 165 for the six fish of
    // that tier.
    if (bait == Earthworm) {
        add(0, 2, FishingDropCategory::Item, OldButton);
        add(0, 2, FishingDropCategory::Item, GlassBottle);
        add(0, 6, FishingDropCategory::Item, LakeFish);
        add(0, 5, FishingDropCategory::Item, Driftwood); // it and the next one have no other source
        add(0, 4, FishingDropCategory::Item, FishBone);
        add(0, 4, FishingDropCategory::Miss);
        // For this category the last argument is an enemy, not an item, so AddPier needs no reward
        // row for it.
        if (time == Evening)
            add(0, 3, FishingDropCategory::Enemy, Dewdrops);
    } else if (bait == BreadDough) {
        add(0, 8, FishingDropCategory::Item, ShinyScale);
        add(0, 12, FishingDropCategory::Item, LakeFish);
        add(0, 3, FishingDropCategory::Item, LakeShell);
    }
    // Tells whether the tiers so far have no fish. It matters for lures: in the evening, the
    // firefly lure has nothing in tier 0, so tier 1 must not pass the draw on to it.
    bool isEmpty = true;
    for (int tier = 0; tier < 3; ++tier) {
        bool hasFish = false;
        for (std::int32_t id = FirstFish; const Fish& fish : GetFish()) {
            // All three must match: the bait, at least one common bit of the time, and the tier.
            if (fish.bait == bait && fish.times & time && getTier(fish.rarity) == tier) {
                // Rarer fish weigh less. Integer division gives 30, 15, 10, 7 and 6 for the
                // rarities 1 to 5.
                add(tier, 30 / fish.rarity, FishingDropCategory::Item, id);
                hasFish = true;
            }
            // Also counts the fish that were passed over, since the ID depends on the position in
            // the whole list.
            ++id;
        }
        // Keeps the common fish possible after a long wait: the draw may go on to another tier
        // instead of ending here. With the firefly lure at night, tier 1 holds the bluebell char
        // with 10 and this row with 15. It is left out when no tier before has a fish to fall back
        // on.
        if (tier > 0 && hasFish && !isEmpty)
            add(tier, 15, FishingDropCategory::NextLottery);
        // Comes after the check above, so that a tier doesn't count its own fish as something to
        // fall back on.
        isEmpty = isEmpty && !hasFish;
    }
    // Added after the loop because it belongs to the last tier. At night, it has 6 of a total
    // weight of 32, beside four fish with 7, 7, 6 and 6.
    if (bait == MoonLure && time == Night)
        add(2, 6, FishingDropCategory::Item, MoonScale);
}

// Places the fishing spot in the village and connects it to the bites: the place leads to its
// point, the point to a drop table by the hour, and the table to a group by the bait.
void AddPier(Tables& tables) {
    Add(*tables.masterFishingData, Village,
        {.fishingId = pier,
         .position = {2.6f, 0.35f, 21.7f},
         .fishingPointId = pier,
         .waterPosition = {2.6f, -0.3f, 26},
         .encountPosition = {2, 0.02f, 7},
         .waterEffectType = FishingWaterEffectType::Water,
         .flags = Flags(FishingFlag::IconVisible)});
    using Cycle = MapDayNightCycleFlag;
    // Divides the hours among the three tables. Each flag belongs to one time only, so that two
    // tables never apply at once. Dawn still counts as night.
    for (const auto& [time, hours] : {std::pair{Day, Flags(Cycle::Morning, Cycle::Daytime)},
                                      {Evening, Flags(Cycle::Evening)},
                                      {Night, Flags(Cycle::Night, Cycle::Dawn)}}) {
        // Three rows with the same ID, told apart by their hours. The value of the time is the ID
        // of the drop table that AddBites fills.
        Add(*tables.masterFishingPointData, pier, {.fishingDropId = time, .dayNightCycleFlags = hours});
        // Every bait is combined with every time, even where no fish matches: the firefly lure and
        // the moon lure get no rows by day.
        for (const Angling bait : {Earthworm, BreadDough, FireflyLure, MoonLure})
            AddBites(tables, time, bait);
    }
    // Each item that AddBites can draw needs a reward row. The fish have theirs from AddFishKinds,
    // and these are the remaining finds. A new find has to be entered in both places.
    for (const std::int32_t find : std::initializer_list<std::int32_t>{OldButton, GlassBottle, ShinyScale, MoonScale,
                                                                       FishBone, Driftwood, LakeFish, LakeShell})
        Add(*tables.masterFishingRewardData, find, {.rewardItemId = find, .rewardItemNum = 1});
}

void AddTrades(Tables& tables) {
    // The price arrives as a reward row that has only its cost or its limit. The goods are filled
    // in here, before the row is added.
    const auto add = [&](SulasTrade id, std::initializer_list<std::pair<std::int32_t, std::int32_t>> goods,
                         QuestRewardData price) {
        for (const auto& [item, count] : goods) {
            // The four lists run in parallel, so every item must add one entry to each. DailyBait
            // ends up with the items Earthworm and BreadDough and the numbers 5 and 3.
            price.rewardItemIds.push_back(item);
            price.rewardItemLevels.push_back(1);
            price.rewardItemLimitBreaks.push_back(0);
            price.rewardItemNums.push_back(count);
        }
        Add(*tables.masterQuestRewardData, id, std::move(price));
    };
    // Costs nothing, but can be had once a day. Sula's script has an answer for a second attempt.
    add(DailyBait, {{Earthworm, 5}, {BreadDough, 3}}, {.chargeType = QuestRewardChargeType::Daily, .maxCharge = 1});
    // Sula names the amounts of the four trades for sale in her offers, such as five earthworms or
    // three lures, so change the numbers and her texts together.
    add(Worms, {{Earthworm, 5}}, {.costGold = 50});
    add(Dough, {{BreadDough, 5}}, {.costGold = 80});
    add(Fireflies, {{FireflyLure, 3}}, {.costGold = 150});
    // The only trade paid with items: two shiny scales for one lure. In the lake, the scales bite
    // on bread dough. The lists of the cost run in parallel as well.
    add(MoonForScales, {{MoonLure, 1}}, {.costItemIds = {ShinyScale}, .costItemLevels = {0}, .costItemNums = {2}});
    // What a player starts with, so that fishing is possible before the first visit to Sula.
    GiveAtFirst(tables, {{Earthworm, 5}, {BreadDough, 2}});
}

// Adds the NPC Sula, the fishing instructor on the pier.
void AddSula(Tables& tables) {
    // She stands at the same height as the fishing spot of AddPier, 0.35, and close to it. If one
    // of them moves, move the other too.
    AddResident(tables, Sula,
                {.position = {0.5f, 0.35f, 19.9f},
                 .rotation = 60,
                 .look = {.hair = 5,
                          .top = 7,
                          .bottom = 2,
                          .hat = 2,
                          .age = 10,
                          .height = -10,
                          .skin = tanned,
                          .hairColor = 0x5A3A2E,
                          .eyes = 0x3E7E8E,
                          .cloth = 0x4E9A8E,
                          .sash = 0xF2C86A,
                          .bottomCloth = 0x5E6A7A,
                          .hatCloth = 0xE8C878},
                 .work = "peer",
                 .icon = MiniMapIconType::Fishing});
    using Execute = ScriptEventExecuteType;
    Script script(tables, ScriptOf::Actor, Sula, Text("スーラ", "Sula"));
    // A condition holds for the commands after it until the next one. Both questions number their
    // answers from 1, so the branches for 1, 4 and 2 must end the script before the second
    // question: otherwise, whoever asked for today's bait could be taken for a buyer of dough.
    // Only answer 3 gets through to Always, which lifts the last condition. The lack of scales is
    // checked without an answer, since only the moon lure costs materials.
    script.On(ScriptEventTiming::ActorActivate)
        .Ask(Text("しーっ。……ほら、いま、はねた。釣ってみる？", "Shh... It jumped, did you see? Want to try?"),
             {Text("どうやるの？", "How do I do it?"), Text("きょうのえさをちょうだい", "Today's bait, please"),
              Text("えさを買う", "Buy bait"), Text("またね", "Goodbye")})
        .If(IsAnswer(1))
        .Tell(Text("この先の、光る水のところで、えさを選ぶ。\nあとは、待つ。これがいちばん大事。",
                   "Go to the shining water, just there,\nand choose a bait. Then wait. That's the art."))
        .Tell(Text("魚がかかったら、光をすばやくタップ！\n早いほど、まんなかに近いほど、大物になる。",
                   "When one bites, tap the light, quickly!\nThe sooner, and the nearer its middle, the bigger."))
        .Tell(Text("引っぱりあいが始まったら、すぐ相棒をタップ。\n応援してくれるよ。",
                   "As soon as it pulls, tap your partner.\nA cheer always helps."))
        .End()
        .If(IsAnswer(4))
        .End()
        .If(IsAnswer(2))
        .Do(Execute::QuestReward, DailyBait)
        .If(IsAnswer(2))
        .And(IsReward(RewardAnswer::AlreadyRewarded))
        .Say(Text("また、あしたね。みみずにも、休みがいる。", "Tomorrow again. Worms need a rest, too."))
        .If(IsAnswer(2))
        .End()
        .Always()
        .Ask(Text("どれにする？", "Which one?"),
             {Text("みみず", "Earthworms"), Text("練りえさ", "Bread dough"), Text("ほたるの毛ばり", "Firefly lures"),
              Text("月の毛ばり", "A moon lure"), Text("やめておく", "None today")})
        .If(IsAnswer(1))
        .Offer(Worms, Text("みみず、五匹。くすぐったいよ。", "Five earthworms? They tickle."))
        .If(IsAnswer(2))
        .Offer(Dough, Text("練りえさ、五つ。味見は、なし。", "Five balls of dough? No nibbling."))
        .If(IsAnswer(3))
        .Offer(Fireflies, Text("ほたるの毛ばり、三つ。", "Three firefly lures?"))
        .If(IsAnswer(4))
        .Offer(MoonForScales,
               Text("月の毛ばり、ひとつ。うろこと、とりかえっこ。", "One moon lure? I'll swap it for scales."))
        .If(IsReward(RewardAnswer::NotEnoughMaterial))
        .Tell(Text("うろこが足りないよ。", "You need more scales."));
}

} // namespace

// The parts find each other by ID alone. A catch passes through all of them: the hour selects a
// drop table, the bait a group in it, the wait a tier, the weights a row, and its reward row the
// item. When adding a bait or a find, follow this path to see which rows it needs.
void AddFishing(Tables& tables) {
    AddBaits(tables);
    AddFishKinds(tables);
    AddPier(tables);
    AddTrades(tables);
    AddSula(tables);
}

} // namespace world
