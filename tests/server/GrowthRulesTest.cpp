#include "core/const/CommandEffectType.h"
#include "data/master/equip/MasterEquipLevelupData.h"
#include "data/master/equip/MasterEquipLimitBreakData.h"
#include "data/master/equip/MasterEquipRecycleData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRarityBaseData.h"
#include "data/master/partner/MasterPartnerLimitBreakData.h"
#include "data/master/rune/MasterRuneData.h"
#include "data/master/rune/MasterRuneLimitBreakData.h"
#include "data/master/rune/MasterRuneLimitBreakMaterialData.h"
#include "data/master/rune/MasterRuneOpenMaterialData.h"
#include "net/message/item/BuildUpMessages.h"
#include "net/message/item/RuneMessages.h"
#include "net/message/item/SmithingMessages.h"
#include "net/message/social/PartnerMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Characters.h"

namespace game {
namespace {

// What makes the partner and equipment stronger, and what that costs.
class GrowthRules : public ServiceFixture {
protected:
    enum Thing : std::int32_t { Sword = 1, Spear, Whetstone, Treat, Charm, Bell, Keepsake };

    GrowthRules() {
        for (std::int32_t id = Sword; id <= Keepsake; ++id) {
            ItemData& item = world.tables.masterItemData->records.emplace_back();
            item.id = id;
            const bool isWeapon = id == Sword || id == Spear;
            item.flags = (id == Keepsake ? 0 : static_cast<int>(ItemFlag::DropEnabled)) |
                         (isWeapon ? 0 : static_cast<int>(ItemFlag::StackEnabled));
            item.itemCategory = id == Sword ? ItemCategory::Sword : id == Spear ? ItemCategory::Spear : ItemCategory{};
            item.equipLevelupId = item.equipMaxstateId = isWeapon;
            item.rareRank = 1;
            item.gainExp = isWeapon || id == Whetstone ? 10 : 0;
            item.favorability = 2;
            if (id == Treat)
                item.itemEffects[0] = {{}, CommandEffectType::AddPartnerMaxHp, 3, 0};
        }
        world.tables.masterRarityBaseData->records = {{{1}, /*levels*/ 2, /*costs*/ 7, 50, /*limit breaks*/ 2, 5}};
        world.tables.masterEquipLevelupData->records = {{{1}, 1, 20}, {{1}, 2, 1000}};
        world.tables.masterEquipLimitBreakData->records = {{{1}, 1, {}, 0}, {{1}, 2, {}, 0}};
        world.tables.masterPartnerLimitbreakData->records = {{{1}, 5, Charm, 3, Bell, 2}, {{2}, 10, Charm, 4}};
        mira = &LogIn("mira");
    }

    bool Feed(std::int64_t item, std::int32_t count) {
        PartnerBuildUpReq request;
        request.costItems.emplace_back().ItemUId = item;
        request.costItems.back().Stack = count;
        return Ask<PartnerBuildUpEvent>(*mira, request).Result;
    }
    BuildupResult Sharpen(std::int64_t weapon, std::int64_t material, std::int32_t count = 1) {
        BuildUpReq request;
        request.selectId = weapon;
        request.buildUpMaterialItems.emplace().emplace_back().ItemUniqueId = material;
        request.buildUpMaterialItems->back().Stack = count;
        return Ask<BuildUpEvent>(*mira, request).Result;
    }
    EquipLevelLimitBreakResult BreakLimit(std::int64_t weapon, std::int64_t material) {
        EquipLevelLimitBreakReq request;
        request.selectUId = weapon;
        request.materialUId = material;
        return Ask<EquipLevelLimitBreakEvent>(*mira, request).Result;
    }
    std::int64_t GiveWithCore(std::int32_t itemId) const { // the core is in the bag, too
        const std::int64_t weapon = Give(*mira, itemId), core = Give(*mira, Whetstone);
        ItemDataPacketParameter item = mira->Get(server::bagShelf, weapon);
        item.Slot.emplace(1)[0].JewelUID = core;
        mira->Put(server::bagShelf, item, weapon);
        return weapon;
    }

    server::Player* mira = nullptr;
};

TEST_F(GrowthRules, RaiseThePartnersLimitForTheirPrice) {
    const std::int64_t treats = Give(*mira, Treat, 60), charms = Give(*mira, Charm, 2);
    Give(*mira, Bell, 2);
    const auto raise = [this] {
        return Ask<PartnerBuildUpLimitBreakEvent>(*mira, PartnerBuildUpLimitBreakReq()).Result;
    };
    const auto getState = [this] { return Ask<PartnerBuildStateEvent>(*mira, PartnerBuildStateReq()); };
    EXPECT_FALSE(Feed(charms, 1));
    EXPECT_FALSE(raise()); // it costs three charms
    Give(*mira, Charm, 2);
    EXPECT_EQ(getState().buildLimit, 20);
    EXPECT_TRUE(raise());
    EXPECT_EQ(Count(*mira), (Amounts{{Treat, 60}, {Charm, 1}}));
    EXPECT_FALSE(Feed(treats, 26));
    EXPECT_TRUE(Feed(treats, 25));
    EXPECT_FALSE(Feed(treats, 1));
    EXPECT_EQ(getState().buildState.life, 75);
    EXPECT_TRUE(Ask<PartnerBuildResetEvent>(*mira, PartnerBuildResetReq()).Result);
    EXPECT_EQ(getState().buildState.life, 0);
    EXPECT_EQ(getState().buildLimit, 25);
    EXPECT_TRUE(Feed(treats, 25));
}

TEST_F(GrowthRules, LeaveThePlayerWhatIsKept) {
    PartnerPresentReq request;
    request.PresentItems.resize(2);
    request.PresentItems[0].ItemUniqueId = Give(*mira, Treat, 3);
    request.PresentItems[1].ItemUniqueId = Give(*mira, Keepsake);
    request.PresentItems[0].Stack = request.PresentItems[1].Stack = 1;
    EXPECT_EQ(Ask<PartnerFavorAbilityEvent>(*mira, request).FavorAbilityRate, 0);
    EXPECT_EQ(Count(*mira), (Amounts{{Treat, 3}, {Keepsake, 1}}));
    request.PresentItems.pop_back();
    EXPECT_EQ(Ask<PartnerFavorAbilityEvent>(*mira, request).FavorAbilityRate, 2);
}

TEST_F(GrowthRules, SharpenUpToTheLimit) {
    const std::int64_t sword = Give(*mira, Sword), stones = Give(*mira, Whetstone, 50);
    EXPECT_EQ(Sharpen(sword, sword), BuildupResult::Failure);
    EXPECT_EQ(Sharpen(sword, GiveWithCore(Spear)), BuildupResult::Failure);
    EXPECT_NE(Sharpen(sword, stones, 9), BuildupResult::Failure); // two would be enough for the second, highest level
    EXPECT_EQ(mira->Get(server::bagShelf, sword).buildup, 2);
    EXPECT_EQ(mira->Get(server::bagShelf, sword).Exp, 0);
    EXPECT_EQ(Sharpen(sword, stones), BuildupResult::Failure);

    using enum EquipLevelLimitBreakResult;
    EXPECT_EQ(BreakLimit(sword, sword), Failure);
    EXPECT_EQ(BreakLimit(sword, Give(*mira, Spear)), LimitBreakToolIncorrectCategory);
    EXPECT_EQ(BreakLimit(sword, GiveWithCore(Sword)), Failure);
    EXPECT_EQ(BreakLimit(sword, Give(*mira, Sword)), Succes);
    EXPECT_NE(Sharpen(sword, stones), BuildupResult::Failure); // there are five more levels
}

TEST_F(GrowthRules, CountEachPieceOnce) {
    EquipRecycleConvertItemData& row = world.tables.masterEquipRecycleConvertItemData->records.emplace_back();
    row.id = Spear;
    row.convertedItemData = {{Bell, 1, 2}, {Charm, 1, 1}};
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
    for (const std::int32_t times : {2, 1}) { // the same piece twice in a request, which is refused, then once
        const bool isGood = times == 1;
        convert.CostItems = take(spear, times, 1);
        sharpen.buildUpMaterialItems = take(spear, times, 1);
        present.PresentItems = take(treats, times, 2);
        EXPECT_EQ(Ask<PartnerFavorAbilityEvent>(*mira, present).FavorAbilityRate, isGood ? 4 : 0);
        if (!isGood) { // once is possible, too, but the spear is needed for the next request
            EXPECT_EQ(Ask<BuildUpEvent>(*mira, sharpen).Result, BuildupResult::Failure);
        }
        EXPECT_EQ(Ask<EquipRecycleEvent>(*mira, convert).Result == EquipRecycleResult::Success, isGood);
        EXPECT_EQ(Count(*mira), isGood ? (Amounts{{Sword, 1}, {Treat, 1}, {Bell, 2}, {Charm, 1}}) : before);
    }
}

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
        next.costs = {{1, 30, {}}, {2, 40, {}}};
    }
    world.tables.masterRuneLimitBreakData->records = {{0, 1}, {1, 5}};
    Give(*mira, Charm, 8);
    const auto ask = [this](RuneOperationCode operation, std::int32_t rune, std::int32_t character = 0) {
        RuneReq request;
        request.Operation = operation;
        request.RuneId = rune;
        request.CharacterId = character;
        return Ask<RuneEvent>(*mira, request).Result;
    };
    const auto getWearer = [this](std::int32_t rune) {
        RuneReq request;
        request.Operation = RuneOperationCode::GetRuneList;
        const auto runes = Ask<RuneEvent>(*mira, request).Runes;
        return std::ranges::find(runes, rune, &RuneParameter::RuneId)->EquippedCharacterId;
    };
    using enum RuneOperationCode;
    const std::int32_t partner = mira->GetPartnerId();
    EXPECT_EQ(ask(EquipRune, 1, partner), RuneResult::NotFoundRuneId);
    EXPECT_EQ(ask(OpenRune, 1), RuneResult::Success);
    EXPECT_EQ(ask(OpenRune, 1), RuneResult::AlreadyOpenRune);
    EXPECT_EQ(ask(OpenRune, 2), RuneResult::Success);
    EXPECT_EQ(Count(*mira)[Charm], 2);
    EXPECT_EQ(ask(LimitBreak, 1), RuneResult::Success);
    EXPECT_EQ(ask(LimitBreak, 1), RuneResult::Failure); // the highest limit
    EXPECT_EQ(mira->Get(server::walletShelf).gold, 1000 - 2 * 100 - 30);

    EXPECT_EQ(ask(EquipRune, 1, LogIn("tom").GetPartnerId()), RuneResult::Failure);
    EXPECT_EQ(ask(EquipRune, 1, partner), RuneResult::Success);
    EXPECT_EQ(ask(EquipRune, 2, partner), RuneResult::Success); // instead of the first one
    EXPECT_EQ(getWearer(1), 0);
    EXPECT_EQ(getWearer(2), partner);
}

} // namespace
} // namespace game
