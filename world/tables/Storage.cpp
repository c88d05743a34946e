// The warehouse and its keeper, and surprise gifts.

#include "core/const/CommandEffectType.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "world/tables/Items.h"
#include "world/tables/People.h"
#include "world/tables/Script.h"

namespace world {
namespace {

using namespace game;
using Execute = ScriptEventExecuteType;

// Both gifts go through one lambda that fills in the shared fields, so a call states just what
// differs. The meaning of `value` depends on the effect: for the basket it's the ID of the item to
// hand out, for the cookie it's the number of HP to restore.
void AddSurprises(Tables& tables) {
    const auto add = [&](std::int32_t id, std::int32_t rarity, const char* name, const char* explanation,
                         CommandEffectType effect, std::int32_t value) {
        Add(*tables.masterItemData, id,
            {.name = name,
             .explanation = explanation,
             .itemCategory = ItemCategory::Specialty,
             .flags = inBags | Flags(ItemFlag::StackEnabled, ItemFlag::UseEnabled),
             .rareRank = rarity,
             .favorability = 2,
             .itemEffects = {{{.selectType = SelectType::FriendMy, .type = effect, .value1 = value}}}});
    };
    // The last argument is an item ID, so the basket depends on the row that the next call adds.
    add(CookieBasket, 3, Text("クッキーのかご", "Basket of cookies"),
        Text("そばにいるみんなに、星のクッキーを\n一枚ずつ。ひとりのときは、また今度。",
             "A star cookie for everybody around.\nNobody there? It can wait."),
        CommandEffectType::FieldRandomItemPresent, StarCookie);
    // The 200 also appears in both explanations, so change all three together.
    add(StarCookie, 2, Text("星のクッキー", "Star cookie"),
        Text("HPを200回復する。だれかにもらうと、\nもっとおいしい。",
             "Restores 200 HP. It tastes better\nfrom a friend."),
        CommandEffectType::AddCureHitPoint, 200);
}

} // namespace

// The reward's three lists are read by position: index 0 is one CookieBasket, index 1 is two
// StarCookies and index 2 is three HoneyBreads, each at level 1. A new present needs an entry in
// all three.
void AddStorage(Tables& tables) {
    AddSurprises(tables);
    // The initial content of a new player's present box.
    Add(*tables.masterQuestRewardData, FirstPresents,
        {.rewardGold = 300,
         .rewardItemIds = {CookieBasket, StarCookie, HoneyBread},
         .rewardItemLevels = {1, 1, 1},
         .rewardItemNums = {1, 2, 3}});

    // The keeper of the warehouse.
    AddResident(tables, Tilda,
                {.position = {7.4f, 0.02f, 6.6f},
                 .rotation = -110,
                 .look = {.hair = 3,
                          .top = 7,
                          .bottom = 1,
                          .hat = 3,
                          .age = 40,
                          .weight = 30,
                          .height = -10,
                          .hairColor = 0x6A4632,
                          .eyes = 0x6A5A3A,
                          .cloth = 0x6E8E5A,
                          .sash = 0xE0B04A,
                          .bottomCloth = 0x5A4A3E,
                          .hatCloth = 0xE0B04A},
                 .work = "clasp",
                 .icon = MiniMapIconType::LocalShop});
    // Answers are numbered from 1 in the order they're listed here. The first opens the warehouse
    // and then ends the event, and the second gets a reply. The third, Goodbye, has no branch, so
    // nothing follows it. Reordering the list means renumbering the conditions.
    Script script(tables, ScriptOf::Actor, Tilda, Text("ティルダ", "Tilda"));
    script.On(ScriptEventTiming::ActorActivate)
        .Ask(Text("あずかった物は、においでわかるよ。\nあんたの棚は、冒険のにおいだ。",
                  "I can tell by the smell whose shelf it is. Yours smells of adventure."),
             {Text("倉庫を開く", "Open the warehouse"), Text("なくならない？", "Is it safe?"),
              Text("またね", "Goodbye")})
        .If(IsAnswer(1))
        .Do(Execute::Warehouse, Tilda)
        .End()
        .If(IsAnswer(2))
        .Tell(Text("なくなったことがあるのは、あたしのめがねだけ。\nそれも、頭の上にあったよ。",
                   "All I ever lost here was my glasses.\nThey were on my head."));
}

} // namespace world
