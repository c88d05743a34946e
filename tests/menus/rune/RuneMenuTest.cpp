#include "core/const/ConfigTypes.h"
#include "core/const/EquipmentTypes.h"
#include "data/player/status/CharacterStatus.h"
#include "engine/input/Input.h"
#include "menus/growth/GrowthMenuFixture.h"
#include "menus/rune/RuneMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/RuneMessages.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

constexpr server::Shelf<RuneParameter> runeShelf{"runes"};

class RuneMenu : public GrowthMenuFixture {
protected:
    void OpenRunes() {
        OpenStatusMenu("装備");
        TapAt(304, 98); // opens the partner's equipment
        Pass();
        TapAt(556, 206);
        WaitFor([&] { return IsShown("はじめの一歩"); });
        Pass();
    }
    RuneParameter GetKeptRune(world::Rune rune) { return GetKept(runeShelf, rune); }
    std::int32_t GetHitPoints() const { return GetPartner().parameter.equipParam.maxHitPoint; }
};

TEST_F(RuneMenu, OpensARuneThatHelpsWhoWearsIt) {
    Walk();
    const std::int32_t hitPoints = GetHitPoints();
    OpenRunes();
    Picture("rune_new");
    Find(world::MoonDust)->locked = true;
    Tap("開く");
    EXPECT_TRUE(IsShown("必要なものが足りません。"));
    Tap("OK");
    Find(world::MoonDust)->locked = false;
    Tap("開く");
    Tap("はい");
    Tap("キャンセル");
    EXPECT_EQ(Count(world::MoonDust), 8);
    Tap("開く");
    Tap("はい");
    Picture("rune_cost");
    Tap("決定");
    Picture("rune_open");
    Tap("OK");
    EXPECT_EQ(Count(world::MoonDust), 7);
    EXPECT_EQ(GetKeptRune(world::FirstStepRune).Level, 1);
    // If the response is lost and the client repeats the request, the repeated request costs nothing.
    GetContext().sendBuffer->SendRuneOpenRuneReq(world::FirstStepRune, {});
    Pass();
    EXPECT_EQ(Count(world::MoonDust), 7);
    EXPECT_EQ(GetContext().userData->runeList.GetOpenRuneCount(), 1);

    Tap("つける");
    WaitFor([&] { return IsShown("はずす"); });
    EXPECT_EQ(GetHitPoints(), hitPoints + 10);
    Picture("rune_worn");
    Tap("限界突破");
    Picture("rune_limit");
    Tap("高める");
    Tap("はい");
    Tap("決定");
    Tap("OK");
    EXPECT_EQ(GetKeptRune(world::FirstStepRune).LimitBreak, 1);
    EXPECT_EQ(Count(world::MoonDust), 5);
    EXPECT_EQ(GetContext().userData->inventory.gold.money, 900);
    Tap("戻る"); // returns to the equipment, which shows the rune
    Picture("rune_equipment");
    Leave();
    EXPECT_EQ(GetPartner().equipData.GetItemUniqueId(EquipsIndex::MainWeapon), 0) << "It was only tried on.";

    ComeBack();
    EXPECT_EQ(GetHitPoints(), hitPoints + 10);
    OpenRunes();
    Tap("はずす");
    WaitFor([&] { return IsShown("つける"); });
    EXPECT_EQ(GetHitPoints(), hitPoints);
    EXPECT_EQ(GetKeptRune(world::FirstStepRune).EquippedCharacterId, 0);
}

// If the player belongs to a guild, the status menu requests its name before it opens.
TEST_F(RuneMenu, IsThereForMembersOfAGuildAtOnce) {
    Walk();
    UserData& user = *GetContext().userData;
    user.activeBondData.activeBondID = 5;
    user.receivedActiveBondName = false;
    OpenStatusMenu("装備");
    WaitFor([&] { return user.runeList.IsState(RuneList::State::Enable); });
}

TEST_F(RuneMenu, TakesTheSecondSwordAlong) {
    Walk();
    const std::int32_t partnerId = GetContext().saveData->GetPartner().id;
    const auto getHeld = [](const CharacterStatus& status) {
        return status.equipData.GetItemUniqueId(EquipsIndex::SubWeapon);
    };
    RuneParameter rune;
    rune.RuneId = world::OakRune;
    rune.Level = 1;
    rune.EquippedCharacterId = partnerId;
    rune.LearnSkillIds = {710, 711};
    const ItemBag& bag = GetContext().userData->inventory.bag;
    const std::int64_t wooden = bag.GetItemDataByMstId(world::WoodenSword)->uniqueId,
                       iron = bag.GetItemDataByMstId(world::IronSword)->uniqueId;
    ChangeRecord(runeShelf, rune.RuneId, [&](RuneParameter& kept) { kept = rune; });
    ChangeRecord(server::statusShelf, partnerId, [&](PlayerStatusPacket& status) {
        status.runeParam = rune;
        status.equipItemUniqueIds[0] = wooden;
        status.equipItemUniqueIds[1] = iron;
    });
    ComeBack();
    ASSERT_EQ(getHeld(GetPartner()), iron);
    OpenRunes();
    Picture("rune_two_swords");
    Tap("はずす");
    Picture("rune_two_swords_ask");
    Tap("いいえ");
    EXPECT_TRUE(IsShown("はずす"));
    Tap("はずす");
    Tap("はい");
    WaitFor([&] { return !IsShown("はずす"); });
    Tap("戻る");
    EXPECT_EQ(getHeld(GetPartner()), 0);
    Picture("rune_one_sword");
    Leave();
    EXPECT_EQ(GetStoredStatus(partnerId).equipItemUniqueIds[0], wooden);
    EXPECT_EQ(GetStoredStatus(partnerId).equipItemUniqueIds[1], 0);
}

TEST_F(RuneMenu, IsWorkedWithAKeyboard) {
    Walk();
    KeyedMenu<RuneMenuMain> menu(main->field->sceneList.statusMenu, *this);
    menu->Start(GetContext(), GetContext().saveData->GetPartner().id, InputControlType::Keyboard);
    menu.Await("限界突破");
    menu.Press(engine::KeyCode::Return);
    menu.Await("はじめの一歩");
    menu.Press(engine::KeyCode::Return);
    menu.Await("はい");
    menu.Press(engine::KeyCode::Escape);
    EXPECT_FALSE(IsShown("はい"));
    menu.Press(engine::KeyCode::Escape); // closes the list
    EXPECT_FALSE(IsShown("はじめの一歩"));
    menu.Press(engine::KeyCode::Escape);
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
}

} // namespace
} // namespace game
