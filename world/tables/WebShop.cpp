// The products for gems, ether stones and likes, and the clerk's comments on them.

#include "world/tables/WebShop.h"

#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/shop/MasterEtherStoneShopData.h"
#include "data/master/shop/MasterGachaAvatarData.h"
#include "data/master/shop/MasterGoodsShopData.h"
#include "data/master/shop/MasterShopCommentData.h"
#include "data/master/social/MasterStampData.h"
#include "world/tables/Ids.h"
#include "world/tables/Items.h"
#include "world/tables/Tables.h"
#include "world/tools/Files.h"

namespace world {
namespace {

using namespace game;
using Contents = std::initializer_list<std::pair<std::int32_t, std::int32_t>>; // pairs of item ID and count

// The image of a product has the same ID.
GoodsShopData& AddGoods(Tables& tables, std::int32_t id, const char* name, const char* explanation) {
    // Returns the new row, so that callers can append a flag or an information page. Do that
    // before the next product is added, as an insertion may move the rows.
    return Add(*tables.masterGoodsShopData, id, {.name = name, .explanation = explanation, .iconId = id, .sortId = id});
}

// Sets the items of the product.
QuestRewardData& Fill(Tables& tables, std::int32_t id, Contents contents) {
    QuestRewardData reward;
    // Entries with the same index in these four lists describe one item, so all four have to grow
    // together.
    for (const auto& [item, count] : contents) {
        reward.rewardItemIds.push_back(item);
        reward.rewardItemLevels.push_back(1);
        reward.rewardItemLimitBreaks.push_back(0);
        reward.rewardItemNums.push_back(count);
    }
    // The table of quest rewards has other users, such as the treasures, so product IDs are
    // shifted: the contents of product 3 are in row `firstWebShopReward` + 3. The row is returned
    // for rewards that aren't items.
    return Add(*tables.masterQuestRewardData, firstWebShopReward + id, std::move(reward));
}

void AddGoodsShop(Tables& tables) {
    constexpr std::int32_t picnicPage = 1;
    AddGoods(tables, 1, Text("ピクニックのかご", "Picnic basket"),
             Text("はちみつパンとパイとお茶。敷物は、草がいちばん。",
                  "Honey bread, pie and tea. The best blanket is grass."))
        .informationId = picnicPage;
    Fill(tables, 1, {{HoneyBread, 5}, {BerryPie, 3}, {MintTea, 3}});
    AddGoods(tables, 2, Text("旅じたく", "Travel kit"),
             Text("きずぐすり、鈴、風のはね。忘れものは、もうない。", "Salve, bells and feathers. Nothing forgotten."));
    Fill(tables, 2, {{Salve, 20}, {RevivalBell, 3}, {WindFeather, 3}});
    // The time left is right above this name. As the name is long, it is scaled down, so that they don't touch.
    AddGoods(tables, 3, Text("鍛冶屋からの小包", "Smith's parcel"),
             Text("月の砥石が3つ。ガリックの走り書きつき。", "Three moon whetstones, and a note from Garrick."));
    Fill(tables, 3, {{MoonWhetstone, 3}});
    AddGoods(tables, 4, Text("月のガラス20", "20 moonglass"),
             Text("ショップの「交換」で使える。", "For exchanges in the shop."));
    // No items, just currency: the empty list still creates the reward row, and the 20 moonglass
    // are set on it.
    Fill(tables, 4, {}).rewardKariGold = 20;
    AddGoods(tables, 5, Text("リーゼのよそゆき", "Lise's Sunday best"),
             Text("長いスカートとフェルトの帽子。仕立てたてです。", "A long skirt and a felt hat, freshly pressed."))
        .flags = Flags(GoodsShopFlag::NewIcon);
    // `AddOutfits` shows these same two items as a preview. Change both places together.
    Fill(tables, 5, {{LongGown, 1}, {FeltHat, 1}});

    // The products from 11 on raise a limit and hand out no items, so there is no `Fill` for them.
    AddGoods(tables, 11, Text("バッグの枠 +5", "Bag +5"),
             Text("バッグにポケットを縫いつける。", "Sews more pockets into your bag."));
    AddGoods(tables, 12, Text("ギルドの枠 +1", "Guilds +1"),
             Text("もうひとつ、仲間の輪に入れる。", "Room for another circle of friends."));
    AddGoods(tables, 13, Text("合成の枠 +1", "Synthesis +1"),
             Text("鍋をもうひとつ火にかける。", "Puts another pot on the fire."));
    AddGoods(tables, 14, Text("倉庫の枠 +5", "Warehouse +5"), Text("棚を一段増やす。", "Adds a shelf."));
    AddGoods(tables, 15, Text("倉庫の枠 +50", "Warehouse +50"),
             Text("部屋をひとつ建て増しする。", "Builds on another room."));
    AddGoods(tables, 16, Text("見た目セット +5", "Looks +5"),
             Text("見た目をもっと残しておける。", "Keeps more of your looks."));
    AddGoods(tables, 17, Text("装備セット +5", "Equipment sets +5"),
             Text("装備の組み合わせをもっと残しておける。", "Room for more equipment sets."));
    AddGoods(tables, 18, Text("ブロック +10", "Blocks +10"),
             Text("部屋にもっとたくさん積める。", "Room for more blocks in your rooms."));
    AddGoods(tables, 19, Text("家具 +5", "Furniture +5"),
             Text("部屋にもっとたくさん置ける。", "Room for more furniture."));
}

void AddExchangeShop(Tables& tables) {
    using Money = EtherStoneShopMoneyCategory;
    // Adds a product that consists of one kind of item. Its name is taken from the item table, so
    // the item's row has to exist before the call. `price` is for the whole bundle: product 104
    // gives 5 coins for 2 moonglass, not for 2 each. Calls that omit `most` leave `maxNum` at 0.
    const auto add = [&](std::int32_t id, Money money, std::int32_t price, std::int32_t item, std::int32_t count,
                         const char* explanation, std::int32_t most = 0) -> EtherStoneShopData& {
        EtherStoneShopData& row = Add(*tables.masterEtherStoneShopData, id,
                                      {.name = tables.masterItemData->GetById(item)->name,
                                       .explain = explanation,
                                       .num = count,
                                       .price = price,
                                       .iconId = id,
                                       .moneyCategory = money,
                                       .sortId = id,
                                       .maxNum = most});
        // The count is also in `num` above. Both come from the same parameter, so they can't
        // differ.
        row.items = {{item, count}};
        return row;
    };
    // Limited to one purchase, since using the item once unlocks the stamp.
    add(101, Money::KariGold, 12, TeaTimeStamp, 1, Text("チャットで使えるスタンプ。", "A stamp for the chat."), 1)
        .flags = Flags(EtherStoneShopFlag::NewIcon);
    add(102, Money::KariGold, 3, FirstDye + 6, 1, Text("布を染める。手も染まる。", "Dyes cloth, and hands."));
    add(103, Money::KariGold, 5, MorningPorridge, 1, Text("相棒のHPに。", "For your partner's HP."), 10);
    add(104, Money::KariGold, 2, HousingCoin, 5, Text("家のための買い物に。", "To spend on your house."));
    add(105, Money::Like, 1, MintTea, 2, Text("「いいね！」のお礼に、一杯どうぞ。", "A cup in return for your likes."));
    add(106, Money::Like, 3, PressedFlower, 1, Text("だれかに贈る、しおり。", "A bookmark to give away."), 3);
    // A product whose sale has ended.
    add(107, Money::KariGold, 1, StormLantern, 1, Text("お祭りの、あかり。", "A lantern from the fair."))
        .endTimeIntervalString = "2020/01/01 00:00:00";
}

void AddOutfits(Tables& tables) {
    constexpr std::int32_t goodsShop = -100;
    // Adds an empty row and fills it through the reference; nothing else may be added to this
    // table in between.
    GachaAvatarLineupData& lineup = Add(*tables.masterWebShopAvatarData, goodsShop);
    // The outfit as a whole, with name and description. The previews of the single pieces below
    // set just the item they show and leave the texts empty.
    GachaAvatarPreviewData both{
        .name = Text("リーゼのよそゆき", "Lise's Sunday best"),
        .desc = Text("帽子とスカートのひとそろい。", "A hat and a skirt, made for each other.")};
    both.head = FeltHat;
    both.bottom = LongGown;
    GachaAvatarPreviewData gown, hat;
    gown.bottom = LongGown;
    hat.head = FeltHat;
    lineup.items = {{1, 1, both}, {2, 2, gown}, {3, 3, hat}};
}

} // namespace

// Requires the item table, because the exchange shop looks up the names of what it sells. The tea
// stamp is such a product, so its item has to be added before `AddExchangeShop` runs.
void AddWebShop(Tables& tables) {
    // The next ID after the ten stamps of `AddStampRows`. The file name below repeats the number
    // and has to change with it.
    constexpr std::int32_t stamp = 11;
    Add(*tables.masterStampData, stamp, {.category = 1, .fileName = "stamp_11", .command = "/tea", .lockFlag = true});
    // `value1` ties the item to the stamp: the stamp starts locked by its `lockFlag`, and using
    // the item unlocks it.
    Add(*tables.masterItemData, TeaTimeStamp,
        {.name = Text("お茶のスタンプ", "Tea stamp"),
         .explanation = Text("使うと、チャットで送れるようになる。", "Use it once to unlock the stamp in the chat."),
         .itemCategory = ItemCategory::Specialty,
         .flags = inBags | Flags(ItemFlag::UseEnabled),
         .rareRank = 3,
         .itemEffects = {{{.selectType = SelectType::FriendMy, .type = CommandEffectType::StampId, .value1 = stamp}}}});
    AddGoodsShop(tables);
    AddExchangeShop(tables);
    AddOutfits(tables);
}

// `language` only selects the path. The words come from `Text`, so this has to be called while the
// tables are being filled in that same language.
void AddShopComments(Files& files, const std::string& language) {
    constexpr std::int32_t draws = 0, goods = 1, exchange = 2;
    // A table of its own outside `Tables`, which is why this function also writes it.
    MasterShopCommentData comments;
    // The category serves as the row's ID, so IDs repeat on purpose: the two comments on goods
    // both have 1. `Add` puts equal IDs in the order of the calls, which gives rows 0, 1, 1, 2.
    const auto say = [&](std::int32_t category, const char* comment) { Add(comments, category, {.comment = comment}); };
    say(draws, Text("運だめしのくじ引き。\nはずれはありません。", "Try your luck!\nNobody leaves empty-handed."));
    say(goods, Text("一日じゅう開いています。\nごゆっくりどうぞ。", "Open all day.\nTake your time."));
    say(goods, Text("バッグがいっぱいの方へ。\nポケット、増やせます。", "Is your bag full?\nPockets are sold here."));
    say(exchange,
        Text("月のガラスと交換です。\n「いいね！」でもどうぞ。", "Moonglass for treasures.\nLikes are welcome, too."));
    files.Add("system/" + language + "/shop_comment.bin/table.bytes", comments.SaveBinary());
}

} // namespace world
