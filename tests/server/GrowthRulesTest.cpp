#include "core/const/CommandEffectType.h"
#include "data/master/equip/MasterEquipLevelupData.h"
#include "data/master/equip/MasterEquipLimitBreakData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRarityBaseData.h"
#include "data/master/partner/MasterPartnerLimitBreakData.h"
#include "net/message/item/BuildUpMessages.h"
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

} // namespace
} // namespace game
