/*
 * Turns inventory events of the type ItemUse into their effects and checks healing, unlocks,
 * skills, emotions and treasure hunts. The receiver recognises a use by the loss or shrinking of a
 * stack, looks up the item's effects in the master tables, and applies them to the character named
 * in the event or to the whole party. The remaining tests cover how responses complete pending
 * requests and which trades the field queues for itself.
 */
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterItemEffectData.h"
#include "data/master/map/MasterTreasureHuntMapData.h"
#include "data/master/skill/MasterSkillPassiveData.h"
#include "data/master/social/MasterEmotionData.h"
#include "data/player/status/CharacterStatus.h"
#include "field/housing/HousingManager.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "field/map/MapTriggers.h"
#include "field/map/TriggerManager.h"
#include "field/net/ReceiverFixture.h"
#include "net/command/RequestReceiver.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/TradeMessages.h"
#include "net/message/social/ChatMessages.h"

namespace game {
namespace {

constexpr std::int32_t kDrinker = 100, kBystander = 101;

struct ItemUse : ReceiverTest {
    ItemUse() {
        messages.fieldMessage = MakeTexts({3007, 3014, 3030, 3088});
        saveData.SetCharacter(0, kDrinker, "Mira", {}, std::make_shared<CharacterStatus>());
        saveData.SetCharacter(1, kBystander, "Tom", {}, std::make_shared<CharacterStatus>());
        for (const std::int32_t id : {kDrinker, kBystander}) {
            // The characters need to exist both as party members in the saved data and as objects
            // on the map, since skills are stored in the former and hit points in the latter.
            saveData.AddPartyMemberId(id);
            const auto character = characters.AddLeaderCharacter({}, 0, id, nullptr, id == kDrinker ? "Mira" : "Tom");
            // The odd maximum makes the rounding visible: half of 1001 must be restored as 500.
            character->maxHitPoint = 1001;
            character->SetHitPoint(100);
        }
    }

    // Uses an item with this effect.
    void Use(CommandEffectType type, std::int32_t value, SelectType selectType = {},
             std::int32_t characterId = kDrinker) {
        ItemData item;
        item.id = 1;
        item.name = "potion";
        item.itemEffects[0] = {selectType, type, value, 0};
        // The table is replaced, not extended, so that item 1 has only the effect of the current
        // call.
        masterDatas.masterItemData->records = {item};
        InventoryUpdateEvent event;
        event.tradeType = TradeType::ItemUse;
        event.tradeSubId = characterId;
        // The loss alone triggers the effect. The potion is not put in the bag beforehand, so the
        // effect must be found through its item ID.
        event.inventoryLose.itemDatas.emplace_back().itemId = 1;
        receiver.OnRecvInventoryUpdateEvent(event);
    }
    std::int32_t GetHitPoint(std::int32_t id) const { return characters.GetUserById(id)->hitPoint; }
};

TEST_F(ItemUse, HealsOnlyItsTarget) {
    Use(CommandEffectType::RateCureHitPoint, 50);
    EXPECT_EQ(GetHitPoint(kDrinker), 600);
    EXPECT_EQ(GetHitPoint(kBystander), 100);
    EXPECT_EQ(TakeLines(ChatCategory::None), Lines{"3030 Mira 500"});
    // With FriendOverall both party members are healed. The drinker would reach 600 + 450 = 1050
    // and stops at the maximum of 1001, while the bystander goes from 100 to 550.
    Use(CommandEffectType::AddCureHitPoint, 450, SelectType::FriendOverall);
    EXPECT_EQ(GetHitPoint(kDrinker), 1001);
    EXPECT_EQ(GetHitPoint(kBystander), 550);
    TakeLines(ChatCategory::None);
    Use(CommandEffectType::AddCureHitPoint, 450, {}, 999); // character 999 has left the map
    EXPECT_TRUE(TakeLines(ChatCategory::None).empty());
}

TEST_F(ItemUse, ItemsFromBoxesAreNotUsed) {
    ItemData potion;
    potion.id = 1;
    potion.itemEffects[0] = {{}, CommandEffectType::RateCureHitPoint, 50, 0};
    masterDatas.masterItemData->records = {potion};
    InventoryUpdateEvent event;
    event.tradeType = TradeType::ItemUse;
    event.tradeSubId = kDrinker;
    ItemDataPacketParameter& stack = event.inventoryChange.itemDatas.emplace_back();
    stack.itemUniqueId = 7;
    stack.itemId = 1;
    stack.itemStack = 3;
    userData.inventory.bag.AddItem(stack);
    // The stack grows from 3 to 5 in an event of the type ItemUse, which means that items came in
    // and none was used. The bag must still take over the 5, because the next event, with 4,
    // counts as a use only when compared with it.
    stack.itemStack = 5;
    receiver.OnRecvInventoryUpdateEvent(event);
    EXPECT_EQ(GetHitPoint(kDrinker), 100);
    stack.itemStack = 4;
    receiver.OnRecvInventoryUpdateEvent(event);
    EXPECT_EQ(GetHitPoint(kDrinker), 600);
}

TEST_F(ItemUse, UnlocksEachContentOnce) {
    // One hair ID unlocks several kinds of hair. The back hair is already unlocked here, and this
    // must not keep the other kinds from being added.
    userData.usableBackHairData.AddUsableHairId(7);
    for (int i = 0; i < 2; ++i)
        Use(CommandEffectType::HairId, 7);
    EXPECT_TRUE(userData.usableFrontHairData.IsContain(7));
    EXPECT_TRUE(userData.usableAddHairData.IsContain(7));
    Use(CommandEffectType::JukeboxId, 8);
    EXPECT_TRUE(userData.unlockedJukeboxList.IsUnlocked(8));
    Use(CommandEffectType::ExtendBlockLimit, 50);
    EXPECT_EQ(field.housingManager->GetPaidBlockCount(), 50);
    EXPECT_EQ(TakeLines(ChatCategory::None), Lines{"3088 50 "});
}

TEST_F(ItemUse, TeachesASkillOnce) {
    auto& skill = masterDatas.masterJobSkillPassiveData->records.emplace_back();
    skill.id = 40;
    skill.name = "Calm";
    Use(CommandEffectType::LearnSkill, 40, {}, kBystander);
    // The whole party is taught, but the bystander already knows the skill, so only the drinker
    // gets a new line.
    Use(CommandEffectType::LearnSkill, 40, SelectType::FriendOverall);
    EXPECT_TRUE(saveData.GetCharacterStatus(kDrinker)->statusSkill.ContainsLearnSkill(40));
    EXPECT_EQ(TakeLines(ChatCategory::None), (Lines{"3007 Tom Calm", "3007 Mira Calm"}));
}

TEST_F(ItemUse, SendsEmotionsToOtherPlayers) {
    RequestReceiver server;
    context.sendBuffer = &server.requests;
    auto& emotion = masterDatas.masterEmotionData->records.emplace_back();
    emotion.id = 3;
    emotion.command = "/cheer";
    ItemEffectData effects;
    // These additional effects belong to the item with the same ID, 1. Using it must apply both
    // its own effect, five more places in the bag, and the emotion, which is sent as the chat
    // command of emotion 3.
    effects.id = 1;
    effects.itemEffects = {{{}, CommandEffectType::ItemUseEmotionPlay, 3, 0}};
    masterDatas.masterItemEffectData->records = {effects};
    Use(CommandEffectType::BagExpand, 5);
    EXPECT_EQ(userData.inventory.bag.maxNum, 5);
    EXPECT_EQ(server.Take<ChatReq>().message, "/cheer");
}

TEST_F(ItemUse, ResponsesFinishTheirRequests) {
    struct Case {
        TradeType type;
        std::int32_t tradeId;
        std::size_t left;
    };
    // Item uses with trade ID 1 and presents complete one request, while other trade IDs and types
    // leave both. What remains at the back is 6, so the oldest request is the one removed.
    for (const auto& [type, tradeId, left] : {Case{TradeType::ItemUse, 1, 1}, Case{TradeType::ItemUse, 2, 2},
                                              Case{TradeType::ItemPresent, 0, 1}, Case{TradeType::Harvest, 1, 2}}) {
        field.inventoryRequests = {5, 6};
        InventoryUpdateEvent event;
        event.responseCode = InventoryUpdateResponseCode::BagIsFull; // a failure counts as a response, too
        event.tradeType = type;
        event.tradeId = tradeId;
        receiver.OnRecvInventoryUpdateEvent(event);
        EXPECT_EQ(field.inventoryRequests.size(), left);
        EXPECT_EQ(field.inventoryRequests.back(), 6);
    }
}

TEST_F(ItemUse, QueuesEachTradeOnce) {
    TradeEvent event;
    event.tradeType = TradeType::Harvest;
    event.tradeId = 4;
    event.responseCode = TradeEventResponseCode::DoNotHarvest;
    receiver.OnRecvTradeEvent(event);
    EXPECT_TRUE(field.tradeList.empty());
    event.responseCode = TradeEventResponseCode::Success;
    receiver.OnRecvTradeEvent(event);
    // The repeated event has the same type and ID, and must not queue the trade a second time.
    receiver.OnRecvTradeEvent(event);
    event.tradeType = TradeType::QuestReward; // this trade was requested by a menu
    receiver.OnRecvTradeEvent(event);
    EXPECT_EQ(field.tradeList.size(), 1u);
}

TEST_F(ItemUse, RemovingATreasureMapEndsItsHunt) {
    map.mapId = 7;
    TriggerManager triggers;
    MapActionPointManager points;
    points.Init(*GlobalData::fieldResource);
    context.triggerManager = &triggers;
    context.actionPointManager = &points;
    auto& treasure = masterDatas.masterTreasureHuntMapData->records.emplace_back();
    treasure.id = 3;
    treasure.mapId = 7;
    // From here on, the name map means this item and hides the fixture's map, whose ID was set
    // above to match the treasure's.
    ItemDataPacketParameter map;
    map.itemUniqueId = 50;
    map.itemId = 20;
    userData.inventory.bag.AddItem(map);
    points.CreateTreasureHunt({.id = 3}, {});
    auto trigger = std::make_unique<ActivationTrigger>(3, points.treasureHunts);
    // The ID must be set before the trigger is handed over to the manager. It equals the ID of the
    // treasure, by which the hunt's trigger and point are found.
    trigger->SetTriggerId(3);
    triggers.Add(std::move(trigger));
    context.treasureHuntInfo.SetTreasureMap(3, 20);

    InventoryUpdateEvent event;
    // An update that does not touch the map item must leave the hunt running.
    receiver.OnRecvInventoryUpdateEvent(event);
    EXPECT_TRUE(context.treasureHuntInfo.IsTreasureMapActive());
    event.inventoryLose.itemDatas = {map};
    // Losing item 20 ends the hunt, and the trigger and the action point must go with it, or the
    // map would keep a spot for a hunt that is over.
    receiver.OnRecvInventoryUpdateEvent(event);
    EXPECT_FALSE(context.treasureHuntInfo.IsTreasureMapActive());
    EXPECT_EQ(triggers.GetCount(), 0);
    EXPECT_EQ(points.treasureHunts.GetCount(), 0);
}

} // namespace
} // namespace game
