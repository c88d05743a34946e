/*
 * Sends job weapon requests to the services and checks the answers, the bag, the purse and the
 * status that result. The constructor fills the master tables with five weapon kinds, their prices
 * and five abilities, then logs a player in and hands out materials. `Do` builds each request, and
 * `MakeWeapon` combines it with `Change` to bring a weapon to a chosen kind, where the tests of
 * later levels start. An upgrade gives the weapon another unique ID, so it has to be looked up
 * again after each one. `FindWeapon` does that, and relies on the bag having at most one weapon.
 */
#include "data/master/MasterAbilityEffect.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobFamilyRelationData.h"
#include "data/master/job/MasterJobWeaponItemData.h"
#include "data/master/job/MasterJobWeaponPassiveData.h"
#include "data/player/status/CharacterStatus.h"
#include "net/message/SortIdMessages.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/item/EquipTemplateMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Characters.h"

#include <functional>

namespace game {
namespace {

// A weapon of one job on its way through all five levels.
class JobWeaponRules : public ServiceFixture {
protected:
    using Operation = JobWeaponOperationCode;
    using Result = JobWeaponResult;

    enum Thing : std::int32_t { Iron = 1, Silver, Feather };
    static constexpr std::int32_t job = 1, firstWeapon = 11, lastWeapon = 15, ownAbility = 9;
    static constexpr std::int32_t groups[] = {10, 20, 30}, ownGroup = 31, otherGroup = 40; // one ability each

    JobWeaponRules() {
        const auto addItem = [this](std::int32_t id, bool stacks) {
            ItemData& item = world.tables.masterItemData->records.emplace_back();
            item.id = id;
            item.flags = stacks ? static_cast<int>(ItemFlag::StackEnabled) : 0;
        };
        for (const std::int32_t id : {Iron, Silver, Feather})
            addItem(id, true);
        // IDs and levels run in parallel: 11 has level 1 and leads to 12, and so on up to 15,
        // which has level 5 and no next weapon (0). `MakeWeapon` counts on this when it adds 1 to
        // the ID for each upgrade.
        for (std::int32_t id = firstWeapon; id <= lastWeapon; ++id) {
            JobWeaponItemData& row = world.tables.masterJobWeaponItemData->records.emplace_back();
            row.id = id;
            row.level = static_cast<std::uint8_t>(id - firstWeapon + 1);
            row.equippedJobId = job;
            row.buildedItemMstId = id < lastWeapon ? id + 1 : 0;
            row.jobUniqueAbilityEffectId = 1000 + id;
            // A weapon comes out of an upgrade with a buildup of 1, so `MakeWeapon` has to raise
            // it to 2 before the next one.
            row.needBuildup = 2;
            row.costZell = 10;
            row.costItemId1 = Iron;
            row.costItemId2 = Silver;
            row.costItemId3 = Feather;
            // Three different amounts show whether each material is charged with its own number:
            // one upgrade turns 50 of each into 49, 48 and 47.
            row.costItemNum1 = 1;
            row.costItemNum2 = 2;
            row.costItemNum3 = 3;
            addItem(id, false);
            JobWeaponReselectionMaterialData& price =
                world.tables.masterJobWeaponReselectionMaterialData->records.emplace_back();
            price.id = id;
            // A new draw costs other amounts than an upgrade, and no feathers, so a test can tell
            // which of the two prices was taken.
            price.costZell = 5;
            price.costItemId1 = Iron;
            price.costItemId2 = Silver;
            price.costItemNum1 = price.costItemNum2 = 4;
        }
        // The groups get the abilities 1 to 5 in this order, and the effects of each ability are a
        // range of one, 100 plus its ID. This leaves nothing to chance: group 10 gives 101, 20
        // gives 102, 30 gives 103, 31 gives 104 and 40 gives 105.
        std::int32_t ability = 0;
        for (const std::int32_t group : {groups[0], groups[1], groups[2], ownGroup, otherGroup}) {
            JobWeaponPassiveData& passive = world.tables.masterJobWeaponPassiveData->records.emplace_back();
            passive.id = ++ability;
            passive.groupId = static_cast<JobWeaponAbilityGroup>(group);
            JobWeaponPassiveEffectData& effect = world.tables.masterJobWeaponPassiveEffectData->records.emplace_back();
            effect.id = job;
            effect.categoryId = ability;
            effect.minPassiveId = effect.maxPassiveId = 100 + ability;
        }
        JobWeaponUniqueAbilityData& own = world.tables.masterJobWeaponUniqueAbilityData->records.emplace_back();
        own.id = job;
        own.jobWeaponUniqueAbilityId = ownAbility;
        mira = &LogIn("mira");
        // Enough for the test that needs the most feathers: five upgrades and a discarded weapon
        // take 6 * 3 = 18.
        for (const std::int32_t id : {Iron, Silver, Feather})
            Give(*mira, id, 50);
    }

    // Puts its arguments into the one request type that all operations share. The tests pass a
    // group to upgrade or to draw, and an effect to confirm a draw. `Receive` asks for a kind of
    // weapon instead of an existing one, so it alone sets the item ID.
    JobWeaponEvent Do(Operation operation, std::int64_t weapon, std::int32_t index = 0, std::int32_t group = 0,
                      std::int32_t effect = 0) {
        JobWeaponReq request;
        request.Operation = operation;
        request.AbilityIndex = index;
        request.ItemMstId = operation == Operation::Receive ? firstWeapon : 0;
        request.TargetWeapon.emplace().uniqueId = weapon;
        JobWeaponAbilityParameter& ability = request.TargetWeapon->abilities.emplace().emplace_back();
        ability.abilityGroupId = group;
        ability.abilityEffectId = effect;
        return Ask<JobWeaponEvent>(*mira, request);
    }
    // Edits a copy of the record and stores it under the same ID, past the services. This gives a
    // weapon a state that no request in these tests would produce.
    void Change(std::int64_t id, const std::function<void(ItemDataPacketParameter& item)>& change) const {
        ItemDataPacketParameter item = mira->Get(server::bagShelf, id);
        change(item);
        mira->Put(server::bagShelf, item, id);
    }
    std::int64_t FindWeapon() const { // returns 0 if there is none
        // The materials have the IDs 1 to 3, so everything from 11 on is a weapon.
        for (const auto& [id, item] : mira->GetAll(server::bagShelf))
            if (item.itemId >= firstWeapon)
                return id;
        return 0;
    }
    // Upgrades the weapon to this one, and returns its new unique ID.
    std::int64_t MakeWeapon(std::int32_t kind) {
        Do(Operation::Receive, 0); // unless the player has one
        std::int64_t weapon = FindWeapon();
        // Starts from the kind that the player has, so a second call continues with the same
        // weapon. If it already has this kind, the loop doesn't run.
        for (std::int32_t id = mira->Get(server::bagShelf, weapon).itemId; id < kind; ++id) {
            Change(weapon, [](ItemDataPacketParameter& item) { item.buildup = 2; });
            // The first three upgrades each choose an ability from the next group. The one from 14
            // to 15 has index 3, past the end of `groups`, so it asks for group 0.
            const std::size_t level = static_cast<std::size_t>(id - firstWeapon);
            const auto answer = Do(Operation::Build, weapon, 0, level < std::size(groups) ? groups[level] : 0);
            EXPECT_EQ(answer.Result, Result::Success) << id;
            weapon = FindWeapon();
        }
        return weapon;
    }
    std::vector<std::int32_t> GetEffects(const JobWeaponEvent& event) const {
        std::vector<std::int32_t> effects;
        for (const JobWeaponAbilityParameter& ability : event.TargetWeapons.at(0).abilities.value())
            effects.push_back(ability.abilityEffectId);
        return effects;
    }

    server::Player* mira = nullptr;
};

TEST_F(JobWeaponRules, UpgradesKeepTheDyeAndTheAbilities) {
    Do(Operation::Receive, 0);
    const std::int64_t first = FindWeapon();
    Change(first, [](ItemDataPacketParameter& item) {
        item.buildup = 2;
        item.Exp = 7;
        item.LimitBreak = 1;
        item.Custom.emplace_back().SubColor = {1, 2, 3, 4};
    });
    // The set is saved while the weapon is equipped, and the status is cleared afterwards. So it
    // is the saved set that still refers to the old unique ID when the upgrade replaces the
    // weapon.
    ChangeStatus(*mira, mira->id, [=](PlayerStatusPacket& status) { status.subEquipItemUniqueIds = {first}; });
    EquipTemplateReq set;
    set.Operation = EquipTemplateOperationCode::SaveTemplate;
    set.TemplateName = "set";
    Ask(*mira, set);
    ChangeStatus(*mira, mira->id, [](PlayerStatusPacket& status) { status.subEquipItemUniqueIds.clear(); });
    EXPECT_EQ(Do(Operation::Build, first, 0, groups[0]).Result, Result::Success);

    const std::int64_t next = FindWeapon();
    const ItemDataPacketParameter weapon = mira->Get(server::bagShelf, next);
    EXPECT_EQ(weapon.itemId, firstWeapon + 1);
    EXPECT_EQ(weapon.buildup, 1);
    EXPECT_EQ(weapon.Exp, 0);
    EXPECT_EQ(weapon.LimitBreak, 0);
    EXPECT_EQ(weapon.Custom.at(0).SubColor.size(), 4u);
    EXPECT_EQ(Count(*mira), (Amounts{{Iron, 49}, {Silver, 48}, {Feather, 47}, {firstWeapon + 1, 1}}));
    // The purse had 1000 before, and the upgrade costs 10.
    EXPECT_EQ(mira->Get(server::walletShelf).gold, 990);
    set.Operation = EquipTemplateOperationCode::ExecuteTemplate;
    EXPECT_EQ(Ask<EquipTemplateEvent>(*mira, set).Template->SubEquips2.at(0).itemUniqueId, next);
    EXPECT_EQ(Do(Operation::Receive, 0).Result, Result::Failure) << "one weapon for each job, whatever its level";

    // Continues with the weapon of level 2, so this takes three more upgrades.
    MakeWeapon(lastWeapon);
    // The abilities have to survive the end of the session. The new login returns the player to
    // use from here on, so `mira` must be set again.
    LogOut(*mira);
    mira = &LogIn("mira");
    SortIdReq list;
    list.OperationBinary = SortIdOperationCode::GetInventory;
    // The first three come from the groups that `MakeWeapon` chose. The last one is in the row of
    // the weapon itself, 1000 + 15 = 1015.
    EXPECT_EQ(GetEffects(Ask<JobWeaponEvent>(*mira, list)), (std::vector{101, 102, 103, 1000 + lastWeapon}));
}

TEST_F(JobWeaponRules, AbilitiesWorkForTheJobOfTheWeapon) {
    world.tables.masterJobFamilyRelationData->records = {{{1}, job}, {{2}, job + 1}};
    AbilityEffectData& health = world.tables.masterAbilityEffectData->records.emplace_back();
    health.id = 101; // the ability of the first group
    health.targetExp = CharacterBuffTargetExpression::CharacterOrigin;
    health.targetTerm = CharacterBuffTargetTerm::AddB;
    health.targetParam = AbilityEffectParameter::MaxHP;
    health.add2 = 50;
    // One upgrade is enough, since it adds the ability of the first group, 101.
    const std::int64_t weapon = MakeWeapon(firstWeapon + 1);
    // Sets both the job and the weapon in each call, so it doesn't matter which of the two calls
    // below runs first.
    const auto getHitPoints = [&](std::int32_t ownJob) {
        ChangeStatus(*mira, mira->id, [=](PlayerStatusPacket& status) {
            status.jobId = ownJob;
            status.equipItemUniqueIds[0] = weapon;
        });
        return server::GetStatus(*mira, mira->id).parameter.equipParam.maxHitPoint;
    };
    EXPECT_EQ(getHitPoints(job), getHitPoints(job + 1) + 50);
}

TEST_F(JobWeaponRules, OnlyTheFirstThreeLevelsCanBeDiscarded) {
    const std::int64_t third = MakeWeapon(firstWeapon + 2);
    const Amounts before = Count(*mira);
    EXPECT_EQ(Do(Operation::Discard, third).Result, Result::Success);
    // Discarding costs as much as the next upgrade would. The weapon has no entry in the expected
    // amounts, so this also shows that it is gone.
    EXPECT_EQ(
        Count(*mira),
        (Amounts{{Iron, before.at(Iron) - 1}, {Silver, before.at(Silver) - 2}, {Feather, before.at(Feather) - 3}}));
    // The bag has no weapon now, so `MakeWeapon` receives a new one and upgrades it three times,
    // to level 4.
    EXPECT_EQ(Do(Operation::Discard, MakeWeapon(firstWeapon + 3)).Result, Result::Failure);
}

TEST_F(JobWeaponRules, AnotherAbilityCostsTheSameIfItIsDeclined) {
    const std::int64_t weapon = MakeWeapon(lastWeapon);
    EXPECT_EQ(Do(Operation::ReSelectionStart, weapon, 3, groups[0]).Result, Result::Failure) << "the job's own ability";
    // Declines first, so the weapon still has 101 at index 0 when the second round starts. In the
    // other order `old` would be wrong there.
    for (const bool isAccepted : {false, true}) {
        const Amounts before = Count(*mira);
        const std::int32_t gold = mira->Get(server::walletShelf).gold;
        const auto offer = Do(Operation::ReSelectionStart, weapon, 0, otherGroup);
        EXPECT_EQ(offer.Result, Result::Success);
        // The offer itself is free. The price is due when the player decides, whatever the
        // decision is.
        EXPECT_EQ(Count(*mira), before);
        const std::int32_t old = 101, drawn = GetEffects(offer).at(0);
        EXPECT_EQ(Do(Operation::ReSelectionAbilityConfirm, weapon, 0, 0, isAccepted ? drawn : old).Result,
                  Result::Success);
        // The amounts that aren't reduced here must stay the same, too: the feathers and the
        // weapon.
        Amounts paid = before;
        paid[Iron] -= 4;
        paid[Silver] -= 4;
        EXPECT_EQ(Count(*mira), paid);
        EXPECT_EQ(mira->Get(server::walletShelf).gold, gold - 5);
    }
}

} // namespace
} // namespace game
