// Gacha: the toymaker's boxes, and the draws for star tickets. Exclusive prizes aren't sold anywhere.

#include "data/master/shop/MasterBoxGachaData.h"
#include "data/master/shop/MasterGachaRewardIconData.h"
#include "data/master/shop/MasterShopGachaData.h"
#include "world/tables/Items.h"
#include "world/tables/People.h"
#include "world/tables/PrizeDraws.h"
#include "world/tables/Script.h"

#include <tuple>

namespace world {
namespace {

using namespace game;

// Fills the tables for two kinds of chance: boxes with a limited stock of prizes, and draws whose
// chances come from PrizeDraws.h. The items of those draws have to be in masterItemData before
// AddPrizeDraws runs, because AddDraws looks each of them up to compare rarities. Rows refer to
// each other by ID: the star ticket's effect names StarDraw, the acorn box costs a lucky acorn,
// and Lulu's script opens a group of boxes. Acorns and tickets are also prizes in the boxes, so
// one kind of draw can pay for another.
void AddTokens(Tables& tables) {
    Add(*tables.masterItemData, LuckyAcorn,
        {.name = Text("しあわせどんぐり", "Lucky acorn"),
         .explanation = Text("ルルのどんぐり小箱を1回引ける。\n植えても、箱は生えない。",
                             "Buys a draw from Lulu's acorn box.\nDon't plant it. She has tried."),
         .itemCategory = ItemCategory::Specialty,
         .flags = Flags(ItemFlag::StackEnabled, ItemFlag::WarehouseEnabled),
         .rareRank = 2});
    Add(*tables.masterItemData, StarTicket,
        {.name = Text("星くじ券", "Star ticket"),
         .explanation = Text("流れ星をひとつ呼べる。\nショップの「くじ」でどうぞ。",
                             "Calls a shooting star.\nSee the draws in the shop."),
         .itemCategory = ItemCategory::Specialty,
         .flags = Flags(ItemFlag::StackEnabled, ItemFlag::WarehouseEnabled),
         .rareRank = 3,
         .itemEffects = {{{.type = CommandEffectType::GachaTicketId, .value1 = StarDraw}}}});
}

// Works in two passes over the same box IDs: addBox stores what is inside a box, then add stores
// its name, price and group. A new box needs both, under the same PrizeBox ID.
void AddBoxes(Tables& tables) {
    constexpr std::int32_t special = Flags(BoxGachaItemFlag::ResetReward);
    // Takes the items in display form and fills in the number and weight itself, so the lists
    // below leave both out.
    const auto addBox = [&](PrizeBox id, std::initializer_list<BoxGachaItemData> items) {
        std::vector<BoxGachaItemData>& lineup = Add(*tables.masterBoxGachaItemData, id).items;
        // Numbers the items from id * 100 + 1, so a box with ID 3 would have 301, 302 and so on.
        // The numbers stay unique across boxes as long as no box has more than 99 items. Each item
        // is copied because the elements of an initializer_list are const.
        for (std::int32_t number = id * 100; BoxGachaItemData item : items) {
            item.uniqueId = ++number;
            // A reset reward has half the weight of any other item. This reads the flags, so they
            // must be set in the list already.
            item.weight = item.IsResetReward() ? 1 : 2;
            lineup.push_back(item);
        }
    };
    // The maxBuyNum values add up to 35, and two of the items are reset rewards. The last entry
    // gives zell and therefore has no item ID.
    addBox(WonderBox, {{.itemId = SleepyHat, .itemNum = 1, .maxBuyNum = 1, .flags = special},
                       {.itemId = TinSword, .itemNum = 1, .maxBuyNum = 1, .flags = special},
                       {.itemId = LuckyAcorn, .itemNum = 3, .maxBuyNum = 5},
                       {.itemId = StarTicket, .itemNum = 1, .maxBuyNum = 3},
                       {.itemId = BerryPie, .itemNum = 2, .maxBuyNum = 10},
                       {.itemId = Salve, .itemNum = 3, .maxBuyNum = 10},
                       {.zell = 150, .maxBuyNum = 5}});
    // Also 35 in total, but with a single reset reward. Its lucky acorns come to 25 if all five
    // lots are drawn, more than the acorn box can use up in one filling.
    addBox(DreamBox, {{.itemId = StarlightCoat, .itemNum = 1, .maxBuyNum = 1, .flags = special},
                      {.itemId = LuckyAcorn, .itemNum = 5, .maxBuyNum = 5},
                      {.itemId = StarTicket, .itemNum = 2, .maxBuyNum = 4},
                      {.itemId = MoonCocoa, .itemNum = 1, .maxBuyNum = 10},
                      {.itemId = StrongSalve, .itemNum = 2, .maxBuyNum = 15}});
    // Just 1 + 2 + 3 = 6 draws at one acorn each, so six acorns are enough to get the paper crown
    // for certain.
    addBox(AcornBox, {{.itemId = PaperCrown, .itemNum = 1, .maxBuyNum = 1, .flags = special},
                      {.itemId = OldButton, .itemNum = 1, .maxBuyNum = 2},
                      {.itemId = HoneyBread, .itemNum = 2, .maxBuyNum = 3}});

    // Puts a box into a group, which is what the scripts open. The box is taken by value, so the
    // dates and the banner set here don't get into the caller's variable.
    const auto add = [&](PrizeBox group, BoxGachaData box) {
        box.startTimeIntervalString = "2020/01/01";
        box.endTimeIntervalString = "2099/12/31";
        // Banners count from 1, starting with WonderBox, so the other boxes need IDs above that of
        // WonderBox.
        box.bannerId = box.boxGachaId - WonderBox + 1;
        // Creates the group with its first box only. WonderBoxes gets two boxes, and the second
        // has to join the existing row.
        if (!tables.masterBoxGachaData->GetById(group))
            Add(*tables.masterBoxGachaData, group);
        // The group's row exists by now, so the search finds it and its result can be used
        // directly.
        std::ranges::find(tables.masterBoxGachaData->records, group, &BoxGachaGroupData::id)->datas.push_back(box);
    };
    // Sets only what every box has. Price and completion reward keep their defaults until the
    // caller fills them in.
    const auto makeBox = [](PrizeBox id, const char* name, std::int32_t flags) {
        BoxGachaData box;
        box.boxGachaId = id;
        box.name = name;
        box.flags = flags;
        return box;
    };
    BoxGachaData box = makeBox(WonderBox, Text("ふしぎ箱", "Wonder box"), 0);
    box.costZell = 100;
    add(WonderBoxes, box);
    // Assigning a whole new box clears the previous price. The same step below matters even more:
    // without it, the acorn box would also cost 220 zell and keep the ten star tickets of the
    // dream box.
    box = makeBox(DreamBox, Text("ゆめみ箱", "Dream box"), Flags(BoxGachaFlag::ResetGachaBox));
    box.costZell = 220;
    box.completeGetItemId = StarTicket;
    box.completeGetItemNum = 10;
    add(WonderBoxes, box);
    box = makeBox(AcornBox, Text("どんぐり小箱", "Little acorn box"), Flags(BoxGachaFlag::ResetGachaBox));
    // The price is an item here, and costZell stays at its default.
    box.costItemId = LuckyAcorn;
    box.costItemNum = 1;
    box.completeGetZell = 500;
    add(AcornBoxes, box);
}

// Adds the draws, whose prices and prizes are defined in PrizeDraws.h.
void AddDraws(Tables& tables) {
    // Compares the rarity given in the draws with that of the item itself, and throws on the first
    // difference, so the tables can't be built with chances that contradict the items. It has to
    // come before the local array below, which hides the name of these draws.
    for (const Draw& draw : draws)
        for (const Chance& chance : draw.chances)
            if (tables.masterItemData->GetById(chance.item)->rareRank != chance.rarity)
                throw std::logic_error(std::string(chance.englishName) + " has different rarities in the gacha draws");
    // The draw for tickets has its own table. Its ID must be the one in the star ticket's effect,
    // as that is the link from the item to the draw.
    TicketGachaData& tickets = Add(*tables.masterTicketGachaData, StarDraw);
    tickets.name = Text("星くじ", "Star draw");
    tickets.num = 1;
    tickets.gacha_icon_id = 11;
    tickets.sortId = 1;
    // The page with the chances is found by adding the draw's ID to firstChancePage, as for the
    // draws below.
    tickets.informationId = firstChancePage + StarDraw;
    const char* const steps = Text("星のかいだん", "Steps to the stars");
    // Holds ID, banner, flag and name of each draw in the shop. The three steps are separate draws
    // with IDs of their own, but share banner 15, the icon flag and the name. The order of the
    // rows decides the order of sortId.
    const std::tuple<std::int32_t, std::int32_t, ShopGachaFlag, const char*> draws[] = {
        {MoonDraw, 12, ShopGachaFlag::None, Text("月あかりくじ", "Moonlight draw")},
        {MorningDraw, 13, ShopGachaFlag::Free, Text("あさつゆくじ", "Morning dew draw")},
        {HatDraw, 14, ShopGachaFlag::BuyLimit, Text("ぼうしくじ", "Hat draw")},
        {FirstStep, 15, ShopGachaFlag::NewIcon, steps},
        {SecondStep, 15, ShopGachaFlag::NewIcon, steps},
        {LastStep, 15, ShopGachaFlag::NewIcon, steps}};
    // Place 1 belongs to the ticket draw, and sortId is raised before use, so MoonDraw gets 2 and
    // LastStep gets 7.
    for (std::int32_t sortId = 1; const auto& [id, banner, flag, name] : draws) {
        ShopGachaData& draw = Add(*tables.masterShopGachaData, id);
        draw.name = name;
        draw.bannerId = banner;
        draw.informationId = firstChancePage + id;
        draw.flags = Flags(flag);
        draw.sortId = ++sortId;
    }
    // Icons follow the order of this list, from 201 for Salve to 206 for LuckyAcorn. An item
    // inserted in the middle would shift the icons of those after it, so new ones belong at the
    // end.
    for (std::int32_t icon = 200; const std::int32_t item : std::initializer_list<std::int32_t>{
                                      Salve, StrongSalve, HoneyBread, BerryPie, MoonCocoa, LuckyAcorn})
        Add(*tables.masterGachaRewardIconData, item).iconId = ++icon;
}

// Adds the toymaker Lulu, the NPC for box gacha.
void AddToymaker(Tables& tables) {
    AddResident(tables, Lulu,
                {.position = {5, 0.02f, 5.2f},
                 .rotation = -100,
                 .look = {.hair = 5,
                          .top = 6,
                          .bottom = 2,
                          .hat = 3,
                          .age = -10,
                          .height = -25,
                          .hairColor = 0xE8A05C,
                          .eyes = 0x7A5AA8,
                          .cloth = 0xE4C04E,
                          .sash = 0x7A5AA8,
                          .bottomCloth = 0x5A4A7C,
                          .hatCloth = 0x7A5AA8},
                 .work = "clasp",
                 .icon = MiniMapIconType::BoxGacha});
    Script script(tables, ScriptOf::Actor, Lulu, Text("ルル", "Lulu"));
    // Answers count from 1 in the order of the choices, so a new choice in the middle changes the
    // numbers that IsAnswer needs. The fourth, the goodbye, has no branch and nothing follows it.
    // The first opens the whole group WonderBoxes, which includes the dream box.
    script.On(ScriptEventTiming::ActorActivate)
        .Ask(Text("手を入れてごらん！ かまないよ、たぶん。", "Put your hand in! It doesn't bite. Probably."),
             {Text("ふしぎ箱", "Wonder boxes"), Text("どんぐり小箱", "The acorn box"),
              Text("何が出るの？", "What's inside?"), Text("またね", "Goodbye")})
        .If(IsAnswer(1))
        .Do(ScriptEventExecuteType::BoxGacha, WonderBoxes)
        .End()
        .If(IsAnswer(2))
        .Do(ScriptEventExecuteType::BoxGacha, AcornBoxes)
        .End()
        .If(IsAnswer(3))
        .Tell(Text("中身は、ふたに書いてあるよ。出たぶんだけ、箱はへる。\nだから、いつかはぜったい、いいのが出るの！",
                   "It's all written on the lid. What you draw is gone from the box,\nso the good things have to turn "
                   "up sooner or later!"));
}

// Adds the stargazer Stella, who offers the draws for star tickets.
void AddStargazer(Tables& tables) {
    AddResident(tables, Stella,
                {.position = {-4, 0.02f, 2.2f},
                 .rotation = 100,
                 .look = {.hair = 2,
                          .top = 5,
                          .bottom = 3,
                          .age = 10,
                          .hairColor = 0x4A5A8C,
                          .eyes = 0xD8B45A,
                          .cloth = 0x34406E,
                          .sash = 0xF2D06A,
                          .bottomCloth = 0x2A3458},
                 .icon = MiniMapIconType::LocalShop});
    Script script(tables, ScriptOf::Actor, Stella, Text("ステラ", "Stella"));
    // The question is put only to players with a star ticket, and the tutorial needs a yes as
    // well. The text after Always() needs neither, so players without a ticket still learn where
    // to find one.
    script.On(ScriptEventTiming::ActorActivate)
        .If(HasItem(StarTicket))
        .Ask(Text("星くじ券、もってるね！ 使いかた、見せようか？",
                  "You have a star ticket! Shall I show you what it does?"))
        .If(IsYes())
        .Do(ScriptEventExecuteType::GachaTutorial, StarTicket)
        .End()
        .Always()
        .Tell(Text("流れ星は、つかまえた人のところに、何かを落としていくの。\n星くじ券は、ルルの箱からも出るよ。",
                   "Shooting stars drop something for whoever catches them.\nLulu's boxes have star tickets, too."));
}

} // namespace

// The star ticket added here already names StarDraw, whose row comes later from AddPrizeDraws.
// That works because the item holds just the number.
void AddPrizes(Tables& tables) {
    AddTokens(tables);
    using Part = ItemEquipFlag;
    AddEquipment(tables, CometBow,
                 {.name = Text("ほうき星の弓", "Comet bow"),
                  .explanation = Text("矢が、しっぽをひいて飛ぶ。", "Its arrows have a tail of light."),
                  .itemCategory = ItemCategory::Bow,
                  .equipFlags = 176,
                  .rareRank = 5,
                  .status = {.attack = 58},
                  .maleEquipDisplayId = 3,
                  .femaleEquipDisplayId = 3,
                  .noteIntervalMsTime = 1200,
                  .noteAnimationMsTime = 600});
    AddEquipment(tables, WishingRod,
                 {.name = Text("ねがいの杖", "Wishing rod"),
                  .explanation = Text("三つめの願いは、とっておくこと。", "Do keep the third wish."),
                  .itemCategory = ItemCategory::Rod,
                  .equipFlags = 160,
                  .rareRank = 4,
                  .status = {.attack = 10, .magicAttack = 46},
                  .maleEquipDisplayId = 2,
                  .femaleEquipDisplayId = 2,
                  .noteIntervalMsTime = 1200,
                  .noteAnimationMsTime = 600});
    AddEquipment(tables, TinSword,
                 {.name = Text("ブリキの剣", "Tin sword"),
                  .explanation = Text("ねじを巻くと、少し強い。", "A little stronger when wound up."),
                  .itemCategory = ItemCategory::Sword,
                  .equipFlags = 160,
                  .rareRank = 2,
                  .status = {.attack = 24},
                  .maleEquipDisplayId = 1,
                  .femaleEquipDisplayId = 1,
                  .noteIntervalMsTime = 1200,
                  .noteAnimationMsTime = 600});
    // Derives the values of clothes from their rarity, so that rarer pieces protect better: rarity
    // 5 gives 50 hit points and 20 of each defense, rarity 3 gives 30 and 12. Both body types
    // share one look.
    const auto addClothes = [&](std::int32_t id, ItemCategory category, Part part, std::int32_t look,
                                std::int32_t rarity, const char* name, const char* explanation) {
        // Clothes carry the general Armor flag together with the flag of their own slot.
        AddEquipment(tables, id,
                     {.name = name,
                      .explanation = explanation,
                      .itemCategory = category,
                      .equipFlags = Flags(Part::Armor, part),
                      .rareRank = rarity,
                      .status = {.maxHitPoint = 10 * rarity, .defense = 4 * rarity, .magicDefense = 4 * rarity},
                      .maleEquipDisplayId = look,
                      .femaleEquipDisplayId = look});
    };
    addClothes(StarlightCoat, ItemCategory::Top, Part::Top, 4, 5, Text("星あかりのコート", "Starlight coat"),
               Text("ボタンは、夜だけ光る。", "The buttons shine at night."));
    addClothes(SleepyHat, ItemCategory::Helm, Part::Head, 1, 3, Text("ねむりんぼうし", "Sleepy hat"),
               Text("かぶると、あくびがうつる。", "Whoever sees it has to yawn."));
    // Has the same category, slot and rarity as the sleepy hat, and so the same values. Only the
    // look and the texts differ.
    addClothes(PaperCrown, ItemCategory::Helm, Part::Head, 4, 3, Text("紙のかんむり", "Paper crown"),
               Text("雨の日は、王さまもお休み。", "Kings stay at home when it rains."));
}

void AddPrizeDraws(Tables& tables) {
    AddBoxes(tables);
    AddDraws(tables);
    AddToymaker(tables);
    AddStargazer(tables);
    // Three acorns pay for three of the six draws in the acorn box. With tickets in the bag from
    // the start, a new player is also offered Stella's tutorial at the first talk.
    GiveAtFirst(tables, {{LuckyAcorn, 3}, {StarTicket, 3}});
}

} // namespace world
