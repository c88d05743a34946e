/*
 * Checks the rules for strengthening equipment, runes and the partner by sending requests to a
 * served world and comparing the answers with what is left in bag, wallet and status. The
 * fixture's constructor fills small master tables and logs in one player, and the tests add or
 * replace rows before they ask. Helpers wrap the feeding, sharpening and limit-breaking requests,
 * so that a test reads as a series of steps sharing one bag. The order of these steps matters,
 * because a refused request has to leave enough behind for the next one to succeed.
 */
#include "core/const/CommandEffectType.h"
#include "core/const/EquipmentTypes.h"
#include "core/const/GameConstant.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/equip/MasterEquipLevelupData.h"
#include "data/master/equip/MasterEquipLimitBreakData.h"
#include "data/master/equip/MasterEquipLimitBreakToolData.h"
#include "data/master/equip/MasterEquipRecycleData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRarityBaseData.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/master/partner/MasterPartnerLimitBreakData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/rune/MasterRuneData.h"
#include "data/master/rune/MasterRuneLimitBreakData.h"
#include "data/master/rune/MasterRuneLimitBreakMaterialData.h"
#include "data/master/rune/MasterRuneOpenMaterialData.h"
#include "net/message/activity/AchievementMessages.h"
#include "net/message/item/BuildUpMessages.h"
#include "net/message/item/ComposeMessages.h"
#include "net/message/item/RuneMessages.h"
#include "net/message/item/SmithingMessages.h"
#include "net/message/social/PartnerMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Characters.h"

#include <array>
#include <set>

namespace game {
namespace {

// What makes the partner and equipment stronger, and what that costs.
class GrowthRules : public ServiceFixture {
protected:
    // The ids start at 1 and have no gaps, because the constructor loops from the first to the
    // last and one test finds the row of an item at its id minus 1. A new name at the end must
    // also take over the end of that loop.
    enum Thing : std::int32_t { Sword = 1, Spear, Whetstone, Treat, Charm, Bell, Keepsake };

    // Makes one row for each thing, then the tables for levels and limits. Tests change these
    // tables even after the login and count on the next request to see the new values.
    GrowthRules() {
        for (std::int32_t id = Sword; id <= Keepsake; ++id) {
            ItemData& item = world.tables.masterItemData->records.emplace_back();
            item.id = id;
            const bool isWeapon = id == Sword || id == Spear;
            // Without DropEnabled the Keepsake can't be given away as a present. Weapons lack
            // StackEnabled, so each one is a piece with its own level, experience and slots.
            item.flags = (id == Keepsake ? 0 : static_cast<int>(ItemFlag::DropEnabled)) |
                         (isWeapon ? 0 : static_cast<int>(ItemFlag::StackEnabled));
            item.itemCategory = id == Sword ? ItemCategory::Sword : id == Spear ? ItemCategory::Spear : ItemCategory{};
            // The bool becomes 1 or 0: weapons point to the rows with id 1 below, and everything
            // else points to no row.
            item.equipLevelupId = item.equipMaxstateId = isWeapon;
            item.rareRank = 1;
            // Weapons give experience too, so they can serve as material. With 10 for each piece,
            // two of them fill the 20 that the first level needs.
            item.gainExp = isWeapon || id == Whetstone ? 10 : 0;
            item.favorability = 2;
            if (id == Treat)
                item.itemEffects[0] = {{}, CommandEffectType::AddPartnerMaxHp, 3, 0};
        }
        // A weapon starts with 2 as its highest level. A limit break costs 50 gold and adds 5
        // levels, which makes 7 after the first.
        world.tables.masterRarityBaseData->records = {{{1}, /*levels*/ 2, /*costs*/ 7, 50, /*limit breaks*/ 2, 5}};
        // One row for each level, with the experience needed to leave it: 20 from level 1 and 1000
        // from level 2. The second row matters once a limit break has raised the highest level.
        world.tables.masterEquipLevelupData->records = {{{1}, 1, 20}, {{1}, 2, 1000}};
        world.tables.masterEquipLimitBreakData->records = {{{1}, 1, {}, 0}, {{1}, 2, {}, 0}};
        // The first raise adds 5 to the partner's limit for three charms and two bells. The limit
        // of 20 from which it starts isn't part of this table.
        world.tables.masterPartnerLimitbreakData->records = {{{1}, 5, Charm, 3, Bell, 2}, {{2}, 10, Charm, 4}};
        mira = &LogIn("mira");
    }

    // Feeds count pieces of one stack to the partner. The result is for the request as a whole: if
    // the count goes over the limit, nothing is fed.
    bool Feed(std::int64_t item, std::int32_t count) {
        PartnerBuildUpReq request;
        request.costItems.emplace_back().ItemUId = item;
        request.costItems.back().Stack = count;
        return Ask<PartnerBuildUpEvent>(*mira, request).Result;
    }
    // Success comes in two kinds, since a great success happens by chance. Callers therefore
    // compare with Failure instead of expecting plain success.
    BuildupResult Sharpen(std::int64_t weapon, std::int64_t material, std::int32_t count = 1) {
        BuildUpReq request;
        request.selectId = weapon;
        // The list is optional in the request, so it has to be created before the first material
        // can be added.
        request.buildUpMaterialItems.emplace().emplace_back().ItemUniqueId = material;
        request.buildUpMaterialItems->back().Stack = count;
        return Ask<BuildUpEvent>(*mira, request).Result;
    }
    // The material may be a second weapon or a tool; the same field carries either.
    EquipLevelLimitBreakResult BreakLimit(std::int64_t weapon, std::int64_t material) {
        EquipLevelLimitBreakReq request;
        request.selectUId = weapon;
        request.materialUId = material;
        return Ask<EquipLevelLimitBreakEvent>(*mira, request).Result;
    }
    // Gives a weapon with a core in its slot. Such a weapon is refused as material, both for
    // sharpening and for breaking a limit, so the core isn't lost with it.
    std::int64_t GiveWithCore(std::int32_t itemId) const { // the core is in the bag, too
        const std::int64_t weapon = Give(*mira, itemId), core = Give(*mira, Whetstone);
        // This is a copy, so the filled slot counts only after Put has written the item back under
        // the same id.
        ItemDataPacketParameter item = mira->Get(server::bagShelf, weapon);
        item.Slot.emplace(1)[0].JewelUID = core;
        mira->Put(server::bagShelf, item, weapon);
        return weapon;
    }

    // Must be set again after a logout and login, because all helpers send their requests through
    // it.
    server::Player* mira = nullptr;
};

// Follows the limit from 20 to 25 and shows that feeding, the price and the reset each keep to it.
TEST_F(GrowthRules, RaiseThePartnersLimitForTheirPrice) {
    const std::int64_t treats = Give(*mira, Treat, 60), charms = Give(*mira, Charm, 2);
    Give(*mira, Bell, 2);
    const auto raise = [this] {
        return Ask<PartnerBuildUpLimitBreakEvent>(*mira, PartnerBuildUpLimitBreakReq()).Result;
    };
    const auto getState = [this] { return Ask<PartnerBuildStateEvent>(*mira, PartnerBuildStateReq()); };
    // A charm has no effect that trains the partner, so it can't be fed.
    EXPECT_FALSE(Feed(charms, 1));
    EXPECT_FALSE(raise()); // it costs three charms
    Give(*mira, Charm, 2);
    EXPECT_EQ(getState().buildLimit, 20);
    EXPECT_TRUE(raise());
    // Of four charms three are paid, and both bells are gone. The treats show that nothing else
    // was taken.
    EXPECT_EQ(Count(*mira), (Amounts{{Treat, 60}, {Charm, 1}}));
    // There are 60 treats, so it is the limit of 25 that refuses this. The request isn't cut down
    // to 25 either, or the next one would find no room.
    EXPECT_FALSE(Feed(treats, 26));
    EXPECT_TRUE(Feed(treats, 25));
    EXPECT_FALSE(Feed(treats, 1));
    // 25 treats with 3 points each make 75.
    EXPECT_EQ(getState().buildState.life, 75);
    // The reset takes back the trained points but not the raised limit. The room for 25 pieces is
    // free again, and 35 treats are left to fill it.
    EXPECT_TRUE(Ask<PartnerBuildResetEvent>(*mira, PartnerBuildResetReq()).Result);
    EXPECT_EQ(getState().buildState.life, 0);
    EXPECT_EQ(getState().buildLimit, 25);
    EXPECT_TRUE(Feed(treats, 25));
}

// One present that can't be given away refuses the whole request, including the treat next to it.
TEST_F(GrowthRules, LeaveThePlayerWhatIsKept) {
    PartnerPresentReq request;
    request.PresentItems.resize(2);
    request.PresentItems[0].ItemUniqueId = Give(*mira, Treat, 3);
    request.PresentItems[1].ItemUniqueId = Give(*mira, Keepsake);
    request.PresentItems[0].Stack = request.PresentItems[1].Stack = 1;
    // The rate stays at 0, and the count below shows that the treat wasn't taken either.
    EXPECT_EQ(Ask<PartnerFavorAbilityEvent>(*mira, request).FavorAbilityRate, 0);
    EXPECT_EQ(Count(*mira), (Amounts{{Treat, 3}, {Keepsake, 1}}));
    // The same request without the Keepsake goes through, which shows that the Keepsake was the
    // reason. One treat adds its favorability of 2.
    request.PresentItems.pop_back();
    EXPECT_EQ(Ask<PartnerFavorAbilityEvent>(*mira, request).FavorAbilityRate, 2);
}

// Covers both ends of sharpening: what is refused as material, and what happens to experience
// above the highest level.
TEST_F(GrowthRules, SharpenUpToTheLimit) {
    const std::int64_t sword = Give(*mira, Sword), stones = Give(*mira, Whetstone, 50);
    // A weapon can't be used up to improve itself. The same holds for breaking its limit below.
    EXPECT_EQ(Sharpen(sword, sword), BuildupResult::Failure);
    EXPECT_EQ(Sharpen(sword, GiveWithCore(Spear)), BuildupResult::Failure);
    EXPECT_NE(Sharpen(sword, stones, 9), BuildupResult::Failure); // two would be enough for the second, highest level
    EXPECT_EQ(mira->Get(server::bagShelf, sword).buildup, 2);
    // Nine stones give at least 90 experience, of which level 1 needs 20. The rest is dropped at
    // the highest level instead of being saved for the time after a limit break.
    EXPECT_EQ(mira->Get(server::bagShelf, sword).Exp, 0);
    EXPECT_EQ(Sharpen(sword, stones), BuildupResult::Failure);

    using enum EquipLevelLimitBreakResult;
    EXPECT_EQ(BreakLimit(sword, sword), Failure);
    // A second weapon has to be of the same category, and this has a result of its own, unlike the
    // plain Failure for the weapon itself or one with a core.
    EXPECT_EQ(BreakLimit(sword, Give(*mira, Spear)), LimitBreakToolIncorrectCategory);
    EXPECT_EQ(BreakLimit(sword, GiveWithCore(Sword)), Failure);
    EXPECT_EQ(BreakLimit(sword, Give(*mira, Sword)), Succes);
    EXPECT_NE(Sharpen(sword, stones), BuildupResult::Failure); // there are five more levels
}

// Naming a piece in two entries must not let it pay twice. The check has to add up the entries,
// because each of them alone could be paid from the bag.
TEST_F(GrowthRules, CountEachPieceOnce) {
    EquipRecycleConvertItemData& row = world.tables.masterEquipRecycleConvertItemData->records.emplace_back();
    row.id = Spear;
    // One spear turns into two bells and one charm, the amounts that the last comparison expects.
    row.convertedItemData = {{Bell, 1, 2}, {Charm, 1, 1}};
    // Builds a list that names the same item several times, each time with the full count. Two
    // entries of 2 treats ask for 4, although there are only 3.
    const auto take = [](std::int64_t item, std::int32_t times, std::int32_t count) {
        ItemUniqueIdWithStackParameter part;
        part.ItemUniqueId = item;
        part.Stack = count;
        return std::vector(static_cast<std::size_t>(times), part);
    };
    const std::int64_t sword = Give(*mira, Sword), spear = Give(*mira, Spear), treats = Give(*mira, Treat, 3);
    const Amounts before = Count(*mira);
    EquipRecycleReq convert;
    convert.Operation = EquipRecycleOperationCode::Convert;
    BuildUpReq sharpen;
    sharpen.selectId = sword;
    PartnerPresentReq present;
    // The refused round has to come first: it leaves the bag as it was, so the second round can
    // use the same spear and treats.
    for (const std::int32_t times : {2, 1}) { // the same piece twice in a request, which is refused, then once
        const bool isGood = times == 1;
        convert.CostItems = take(spear, times, 1);
        sharpen.buildUpMaterialItems = take(spear, times, 1);
        present.PresentItems = take(treats, times, 2);
        // Two treats with a favorability of 2 each make 4. If the double request had been accepted
        // in part, the rate would already be above 0 in the first round.
        EXPECT_EQ(Ask<PartnerFavorAbilityEvent>(*mira, present).FavorAbilityRate, isGood ? 4 : 0);
        if (!isGood) { // once is possible, too, but the spear is needed for the next request
            EXPECT_EQ(Ask<BuildUpEvent>(*mira, sharpen).Result, BuildupResult::Failure);
        }
        EXPECT_EQ(Ask<EquipRecycleEvent>(*mira, convert).Result == EquipRecycleResult::Success, isGood);
        // In the good round two of three treats are given away and the spear is converted. In the
        // other round the bag has to equal the earlier count exactly.
        EXPECT_EQ(Count(*mira), isGood ? (Amounts{{Sword, 1}, {Treat, 1}, {Bell, 2}, {Charm, 1}}) : before);
    }
}

// Takes two runes through opening, limit break and equipping, while one wallet and one stack of
// charms pay for everything.
TEST_F(GrowthRules, OpenRunesForTheirPrice) {
    for (const std::int32_t id : {1, 2}) {
        world.tables.masterRuneData->records.emplace_back().id = id;
        RuneOpenMaterialData& price = world.tables.masterRuneOpenMaterialData->records.emplace_back();
        price.id = id;
        price.costZell = 100;
        price.itemCosts.resize(1);
        price.itemCosts[0].itemId = Charm;
        price.itemCosts[0].itemCount = 3;
        RuneLimitBreakMaterialData& next = world.tables.masterRuneLimitBreakMaterialData->records.emplace_back();
        next.id = id;
        // The first limit break costs 30 and the second would cost 40. The second price is never
        // paid, since the table of limits below ends at 1.
        next.costs = {{1, 30, {}}, {2, 40, {}}};
    }
    // The highest limit is set by these rows, not by the costs above: they know the limits 0 and
    // 1, so a rune can be raised once.
    world.tables.masterRuneLimitBreakData->records = {{0, 1}, {1, 5}};
    Give(*mira, Charm, 8);
    const auto ask = [this](RuneOperationCode operation, std::int32_t rune, std::int32_t character = 0) {
        RuneReq request;
        request.Operation = operation;
        request.RuneId = rune;
        request.CharacterId = character;
        return Ask<RuneEvent>(*mira, request).Result;
    };
    // Asks for the list anew, so it sees what the last request changed. The rune has to be open
    // already, because the found entry is read without a check for the end of the list.
    const auto getWearer = [this](std::int32_t rune) {
        RuneReq request;
        request.Operation = RuneOperationCode::GetRuneList;
        const auto runes = Ask<RuneEvent>(*mira, request).Runes;
        return std::ranges::find(runes, rune, &RuneParameter::RuneId)->EquippedCharacterId;
    };
    using enum RuneOperationCode;
    const std::int32_t partner = mira->GetPartnerId();
    // A rune has to be opened before it can be equipped, even by the right character.
    EXPECT_EQ(ask(EquipRune, 1, partner), RuneResult::NotFoundRuneId);
    EXPECT_EQ(ask(OpenRune, 1), RuneResult::Success);
    EXPECT_EQ(ask(OpenRune, 1), RuneResult::AlreadyOpenRune);
    EXPECT_EQ(ask(OpenRune, 2), RuneResult::Success);
    // Two runes cost three charms each, so 2 of 8 are left. Asking for an open rune again took
    // nothing.
    EXPECT_EQ(Count(*mira)[Charm], 2);
    EXPECT_EQ(ask(LimitBreak, 1), RuneResult::Success);
    EXPECT_EQ(ask(LimitBreak, 1), RuneResult::Failure); // the highest limit
    // Two openings and one limit break leave 770 of 1000 gold. The refused second limit break is
    // free.
    EXPECT_EQ(mira->Get(server::walletShelf).gold, 1000 - 2 * 100 - 30);

    // The character exists but belongs to another player, so the rune stays unworn.
    EXPECT_EQ(ask(EquipRune, 1, LogIn("tom").GetPartnerId()), RuneResult::Failure);
    EXPECT_EQ(ask(EquipRune, 1, partner), RuneResult::Success);
    EXPECT_EQ(ask(EquipRune, 2, partner), RuneResult::Success); // instead of the first one
    // A character wears one rune at a time. Equipping the second has to clear the wearer of the
    // first, or both would name the same partner.
    EXPECT_EQ(getWearer(1), 0);
    EXPECT_EQ(getWearer(2), partner);
}

// One request can pass several levels, with the price of each level taken off the experience in
// turn.
TEST_F(GrowthRules, SharpenBySeveralLevelsAtOnce) {
    // With a highest level of 4, level 3 isn't the end, so the rest of the experience is kept and
    // can be compared.
    world.tables.masterRarityBaseData->records[0].maxBuildLevel = 4;
    world.tables.masterEquipLevelupData->records = {{{1}, 1, 20}, {{1}, 2, 30}, {{1}, 3, 1000}};
    // The loop may sharpen up to 1000 times, which the gold of a new player wouldn't cover.
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.gold = 1'000'000; });
    std::set<std::int32_t> rests; // 60 experience, or half as much again, which happens to one in ten
    // Repeats until both outcomes have been seen. With a chance of one in ten, 1000 tries without
    // a great success are practically impossible, so the test doesn't depend on luck.
    for (int i = 0; i < 1000 && rests.size() < 2; ++i) {
        const std::int64_t sword = Give(*mira, Sword);
        const bool isGreat = Sharpen(sword, Give(*mira, Whetstone, 6), 6) == BuildupResult::GreatSuccess;
        const ItemDataPacketParameter sharpened = mira->Get(server::bagShelf, sword);
        EXPECT_EQ(sharpened.buildup, 3);
        // Levels 1 and 2 take 20 + 30 = 50. Of 60 experience 10 remain, and of 90 in a great
        // success 40 remain.
        EXPECT_EQ(sharpened.Exp, isGreat ? 40 : 10);
        rests.insert(sharpened.Exp);
        // Each try starts with a new sword, so the used one is taken out and the bag doesn't grow.
        mira->world.store.Remove(server::bagShelf, mira->id, sword);
    }
    EXPECT_EQ(rests.size(), 2u);
}

// A bonus on worn equipment raises the experience from material. The path goes from the worn item
// to its ability and from there to the effect row.
TEST_F(GrowthRules, SharpenMoreWithTheBonusOfWhatIsWorn) {
    constexpr std::int32_t apron = 20, skilled = 5;
    ItemData& item = world.tables.masterItemData->records.emplace_back();
    item.id = apron;
    item.itemCategory = ItemCategory::Top;
    item.abilityId = skilled;
    AbilityEffectData& bonus = world.tables.masterAbilityEffectData->records.emplace_back();
    bonus.id = skilled;
    bonus.targetParam = AbilityEffectParameter::EquipBuildupExpBonus;
    bonus.targetExp = CharacterBuffTargetExpression::CharacterOrigin;
    bonus.targetTerm = CharacterBuffTargetTerm::MulA;
    bonus.add2 = 30;
    const std::int64_t sword = Give(*mira, Sword), stones = Give(*mira, Whetstone, 2), worn = Give(*mira, apron);
    // The item is put on directly in the player's own status, not the partner's, and without an
    // equip request. It is named by its unique id in the bag, not by its item id.
    ChangeStatus(*mira, mira->id, [=](PlayerStatusPacket& status) {
        status.equipItemUniqueIds[static_cast<std::size_t>(EquipsIndex::Top)] = worn;
    });
    const bool isGreat = Sharpen(sword, stones) == BuildupResult::GreatSuccess;
    // 10 experience with 30 percent more make 13. A great success makes 10 * 1.5 * 1.3 = 19.5, of
    // which the fraction is dropped. Both stay below the 20 for the next level, so nothing is
    // taken off.
    EXPECT_EQ(mira->Get(server::bagShelf, sword).Exp, isGreat ? 19 : 13);
}

// A tool can replace the second weapon if both its category and its rank fit.
TEST_F(GrowthRules, BreakLimitsWithToolsForTheirKind) {
    enum Tool : std::int32_t { ForSwords = 20, ForSpears, Cheap };
    for (const std::int32_t id : {ForSwords, ForSpears, Cheap}) {
        ItemData& item = world.tables.masterItemData->records.emplace_back();
        item.id = id;
        item.flags = static_cast<int>(ItemFlag::StackEnabled);
        // Cheap is made for swords but has a lower rank than the sword, so the rank alone is what
        // refuses it.
        item.rareRank = id == Cheap ? 0 : 1;
        // The value of the effect names the row in the tool table. Here it equals the item id,
        // because both rows use the same one.
        item.itemEffects[0] = {{}, CommandEffectType::EquipLimitBreakTool, id, 0};
        EquipLimitBreakToolData& tool = world.tables.masterEquipLimitBreakToolData->records.emplace_back();
        tool.id = id;
        tool.categorys = {{id == ForSpears ? ItemCategory::Spear : ItemCategory::Sword}};
    }
    const std::int64_t sword = Give(*mira, Sword);
    using enum EquipLevelLimitBreakResult;
    // The tool that works comes last, so the refused ones meet an unchanged sword. The sword was
    // never sharpened: a limit can be broken before the highest level is reached.
    for (const auto& [tool, result] : {std::pair{ForSpears, LimitBreakToolIncorrectCategory},
                                       {Cheap, LimitBreakToolIncorrectCategory},
                                       {ForSwords, Succes}}) {
        EquipLevelLimitBreakReq request;
        request.selectUId = sword;
        // Two pieces are given, so that one is left to look up after the other has been used.
        request.materialUId = Give(*mira, tool, 2);
        const auto answer = Ask<EquipLevelLimitBreakEvent>(*mira, request);
        EXPECT_EQ(answer.Result, result) << tool;
        const bool isDone = result == Succes;
        EXPECT_EQ(mira->Get(server::bagShelf, request.materialUId).itemStack, isDone ? 1 : 2) << tool;
        EXPECT_EQ(answer.ChangeItems.ItemLose.gold, isDone ? 50 : 0);
        // A refusal reports no changed items at all, so a client has nothing to update.
        EXPECT_EQ(answer.ChangeItems.ItemChange.itemDatas.size(), isDone ? 2u : 0u) << "the sword and the tool";
    }
    // Three requests with one success add up to a single limit break.
    EXPECT_EQ(mira->Get(server::bagShelf, sword).LimitBreak, 1);
}

// Gives each stat an amount of its own, so that a value added to the wrong stat would show in the
// final comparison.
TEST_F(GrowthRules, TrainEachStatOfThePartner) {
    using enum CommandEffectType;
    constexpr std::int32_t first = 20;
    for (const CommandEffectType type : {AddPartnerMaxHp, AddPartnerPhysicalAttack, AddPartnerPhysicalDefense,
                                         AddPartnerMagicAttack, AddPartnerMagicDefense}) {
        ItemData& item = world.tables.masterItemData->records.emplace_back();
        // The new row is already counted here. The fixture has 7 rows, so the first id is 20 + 8 =
        // 28, and the following ones are 29 to 32.
        item.id = first + static_cast<std::int32_t>(world.tables.masterItemData->records.size());
        item.flags = static_cast<int>(ItemFlag::StackEnabled);
        item.itemEffects[0] = {{}, type, item.id, 0};
        const std::int32_t partner = mira->GetPartnerId();
        // With 1 hit point left, healing can be told apart from a mere rise of the maximum.
        ChangeStatus(*mira, partner, [](PlayerStatusPacket& status) { status.hitPoint = 1; });
        EXPECT_TRUE(Feed(Give(*mira, item.id, 5), 2));
        const PlayerStatusPacket status = mira->Get(server::statusShelf, partner);
        EXPECT_EQ(status.hitPoint, type == AddPartnerMaxHp ? status.maxHitPoint : 1) << "only more hit points heal";
    }
    // The trained points have to survive the logout. After the login the state arrives without a
    // request, which is why it is received instead of asked for.
    LogOut(*mira);
    mira = &LogIn("mira");
    const CharacterStatusBasePacket state = Receive<PartnerBuildStateEvent>(*mira).at(0).buildState;
    // Two pieces of the first item give 2 * 28 = 56. Every further item has an id higher by 1 and
    // so adds 2 more than the one before.
    const std::int32_t life = 2 * (first + Keepsake + 1);
    EXPECT_EQ((std::array{state.life, state.power, state.vitality, state.magicPower, state.magicVitality}),
              (std::array{life, life + 2, life + 4, life + 6, life + 8}));
}

// Presents can also be sent as a trade of the inventory, with the same event as the answer.
TEST_F(GrowthRules, RaiseThePartnersAffectionUpToItsLimit) {
    const std::int64_t treats = Give(*mira, Treat, 9);
    InventoryUpdateReq present;
    present.tradeType = TradeType::ItemPresent;
    present.itemUniqueId = treats;
    present.tradeNum = 3;
    // Three treats with a favorability of 2 each make 6.
    EXPECT_EQ(Ask<PartnerFavorAbilityEvent>(*mira, present).FavorAbilityRate, 6);
    EXPECT_EQ(mira->Get(server::bagShelf, treats).itemStack, 6);
    // Three presents of half the maximum go beyond it, and the rate has to stop there exactly.
    world.tables.masterItemData->records[Treat - 1].favorability = GameConstant::FavorabilityMax / 2;
    EXPECT_EQ(Ask<PartnerFavorAbilityEvent>(*mira, present).FavorAbilityRate, GameConstant::FavorabilityMax);
    LogOut(*mira);
    mira = &LogIn("mira");
    EXPECT_EQ(Receive<PartnerFavorAbilityEvent>(*mira).at(0).FavorAbilityRate, GameConstant::FavorabilityMax);
}

// A raise may need up to three materials, and the third must be checked and paid like the others.
TEST_F(GrowthRules, RaiseThePartnersLimitForAllThreeMaterials) {
    world.tables.masterPartnerLimitbreakData->records = {{{1}, 5, Charm, 1, Bell, 1, Treat, 2}};
    Give(*mira, Charm);
    Give(*mira, Bell);
    const std::int64_t treats = Give(*mira, Treat);
    const auto raise = [this] {
        return Ask<PartnerBuildUpLimitBreakEvent>(*mira, PartnerBuildUpLimitBreakReq()).Result;
    };
    // One treat is missing. The charm and the bell must not be taken now, since no others are
    // given before the raise that succeeds.
    EXPECT_FALSE(raise());
    mira->world.store.Remove(server::bagShelf, mira->id, treats);
    Give(*mira, Treat, 3);
    EXPECT_TRUE(raise());
    // Of three treats two are paid, and the single charm and bell are used up.
    EXPECT_EQ(Count(*mira), (Amounts{{Treat, 1}}));
}

// Does a known amount of each activity, then claims every reward. A counter that is too low fails
// the goal that is just reached, and one that is too high fails the goal one above it.
TEST_F(GrowthRules, CountForMissionsAndAchievements) {
    using enum MissionAchievementMissionCategory;
    enum Other : std::int32_t { Paper = 20, Juice, Press = 1, Pot };
    for (const std::int32_t id : {Paper, Juice}) {
        ItemData& item = world.tables.masterItemData->records.emplace_back();
        item.id = id;
        item.flags = static_cast<int>(ItemFlag::StackEnabled) | static_cast<int>(ItemFlag::DropEnabled);
        if (id == Paper)
            item.itemEffects[0].type = CommandEffectType::WrappingPaper;
    }
    for (const std::int32_t id : {Press, Pot})
        world.tables.masterRecipeData->records.push_back({{id}, "", "", Juice, 1, id == Pot ? 10 : 0, {Charm}, {1}, 1});
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.recipeIds = {Press, Pot}; });

    // The amounts match the steps below: 3 stones, 1 limit break, 2 treats as presents, 4 treats
    // fed and 2 + 3 composed pieces. The wrapping paper isn't counted as a present.
    const std::pair<MissionAchievementMissionCategory, std::int32_t> missions[] = {
        {BuildUpWeapon, 3}, {LimitBreak, 1}, {PresentCount, 2}, {BuidUpPartner, 4}, {ItemSynthesisCount, 5}};
    // The same sharpening counts differently here: the three stones of one request add 1 to this
    // total, but 3 to the mission.
    const std::pair<AchievementCategory, std::int32_t> achievements[] = {{AchievementCategory::BUILD_UP_TOTAL, 1},
                                                                         {AchievementCategory::COMPOSITE_TOTAL, 5}};
    std::int32_t id = 0; // each has a goal that is just reached, and one that isn't
    for (const auto& [category, count] : missions)
        for (const std::int32_t more : {0, 1}) {
            MissionAchievementData& mission = world.tables.masterMissionAchievementData->records.emplace_back();
            // The ids are given in pairs, so odd ones have the goal that is reached and even ones
            // the goal that is one too high. The claims at the end rely on this.
            mission.id = mission.questRewardId = ++id;
            mission.flags = static_cast<int>(MissionAchievementFlag::Weekly);
            mission.missionCategory = category;
            mission.targetCount = count + more;
            QuestRewardData& reward = world.tables.masterQuestRewardData->records.emplace_back();
            reward.id = id;
            reward.rewardGold = 1;
        }
    id = 0;
    for (const auto& [category, count] : achievements)
        for (const std::int32_t more : {0, 1}) {
            AchieveData& achievement = world.tables.masterAchieveData->records.emplace_back();
            achievement.id = ++id;
            achievement.ReferParam = category;
            achievement.ConditionCount = count + more;
            achievement.rewardGem = 1;
        }

    const std::int64_t sword = Give(*mira, Sword), treats = Give(*mira, Treat, 9);
    Sharpen(sword, Give(*mira, Whetstone, 3), 3);
    EXPECT_EQ(BreakLimit(sword, Give(*mira, Sword)), EquipLevelLimitBreakResult::Succes);
    PartnerPresentReq present;
    present.PresentItems.resize(2);
    present.PresentItems[0].ItemUniqueId = treats;
    present.PresentItems[0].Stack = 2;
    present.PresentItems[1].ItemUniqueId = Give(*mira, Paper);
    present.PresentItems[1].Stack = 1;
    Ask(*mira, present);
    EXPECT_TRUE(Feed(treats, 4));
    // Each composed piece costs one charm, and 2 + 3 pieces use up all five.
    Give(*mira, Charm, 5);
    for (const auto& [recipe, count] : {std::pair{Press, 2}, {Pot, 3}}) {
        ComposeStartReq2 request;
        request.recipeId = recipe;
        request.ComposeStartParam.emplace().stack = count;
        EXPECT_EQ(Ask<ComposeStartEvent>(*mira, request).result, ComposeResponseCode::Success);
    }
    // Time has to pass before the composed pieces are collected, and the collecting has to come
    // before the claims for composing.
    seconds += 10 * 60;
    InventoryUpdateReq request;
    request.tradeType = TradeType::ComposeGet;
    Ask(*mira, request);

    request.tradeType = TradeType::QuestReward;
    // Claims come after all activities, so no count can still grow and make a goal that was missed
    // reachable.
    for (const MissionAchievementData& mission : world.tables.masterMissionAchievementData->records) {
        request.tradeId = mission.id;
        EXPECT_EQ(Ask<InventoryUpdateEvent>(*mira, request).responseCode == InventoryUpdateResponseCode::Success,
                  mission.id % 2 == 1)
            << static_cast<int>(mission.missionCategory);
    }
    for (const AchieveData& achievement : world.tables.masterAchieveData->records) {
        AchievementGetRewardReq wanted;
        wanted.AchievementID = achievement.id;
        EXPECT_EQ(Ask<AchievementGetRewardEvent>(*mira, wanted).Result ==
                      AchievementGetRewardEvent::AchievementGetRewardResult::SUCSESS,
                  achievement.id % 2 == 1)
            << static_cast<int>(achievement.ReferParam);
    }
}

} // namespace
} // namespace game
