#include "app/GlobalData.h"
#include "core/const/ConfigTypes.h"
#include "core/const/ProgressFlags.h"
#include "data/master/MasterDatas.h"
#include "data/master/job/MasterJobStatusData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "engine/graphics/Graphics.h"
#include "menus/MenuFixture.h"
#include "menus/MenuTypes.h"
#include "menus/jobweapon/JobWeaponMenuMain.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"
#include "server/game/JobWeapons.h"
#include "world/tables/Ids.h"

#include <array>
#include <string>

namespace game {
namespace {

constexpr std::int32_t noviceWeapon = world::firstJobWeapon + 10 * world::Novice; // add the weapon's level to this ID

class JobWeaponMenu : public MenuFixture {
protected:
    JobWeaponMenu() : MenuFixture("jobweapon") {}

    void AskOdo(std::string_view answer) {
        main->field->leaderCharacter->SetPosition({-1, 0.02f, -20}); // next to the smith Odo
        for (int i = 0; i < 200 && !IsShown(answer); ++i) {
            // The character may still be walking into view, which takes long on a busy machine.
            Pass(90);
            TapAt(180, 229);
        }
        Tap(answer);
    }
    void TapRow(int row, int top = 226) { // taps the button of this row
        TapAt(599, static_cast<float>(top + 136 * row));
        Pass();
    }
    std::vector<JobWeaponAbilityParameter> GetAbilities(std::int32_t weapon) const {
        const auto item = GetInventory().bag.GetItemDataByMstId(weapon);
        return item ? item->jobWeaponAbilities : std::vector<JobWeaponAbilityParameter>();
    }
};

TEST_F(JobWeaponMenu, IsBesideSomebodyWhoTakesANo) {
    Walk();
    GiveItem(1'000'000, world::BlueCrystal, 1);
    ComeBack();
    AskOdo("昔話を聞く");
    WaitFor([&] { return IsShown("いいえ"); });
    Picture("tale");
    Tap("いいえ");
    EXPECT_TRUE(IsWalking()); // declining the offer needs no further confirmation
    EXPECT_EQ(Count(world::BlueCrystal), 1);

    const SaveData& saveData = *main->field->fieldContext.saveData;
    for (const std::int32_t id : {saveData.GetPlayer().id, saveData.GetPartner().id})
        ChangeRecord(server::statusShelf, id, [](PlayerStatusPacket& status) {
            status.jobLevel = static_cast<std::int32_t>(
                GlobalData::masterDatas->masterJobStatusData->GetById(status.jobId)->levels.size());
        });
    AskOdo("昔話を聞く");
    Pass(120);
    Picture("tale_at_the_last_level");
    EXPECT_FALSE(IsWalking() || IsShown("いいえ")); // he offers no tale, as nobody could learn from it
}

TEST_F(JobWeaponMenu, GivesBuildsAndTakesBackWeapons) {
    Walk();
    AskOdo("武器を見せて");
    WaitFor([&] { return IsShown("鍛えられる武器がありません。"); });
    Tap("受け取る");
    Picture("receive");
    TapRow(0);
    Tap("いいえ");
    EXPECT_EQ(Count(noviceWeapon + 1), 0);
    TapRow(0);
    Tap("はい");
    Tap("OK");
    EXPECT_EQ(Count(noviceWeapon + 1), 1);

    Tap("鍛える");
    Picture("build");
    TapRow(0);
    Picture("groups");
    TapRow(1, 327);
    Picture("group");
    EXPECT_TRUE(IsShown("+2%〜+6%"));
    Tap("鍛える"); // opens the confirmation prompt
    Picture("confirm");
    Tap("はい");
    WaitFor([&] { return IsShown("OK"); });
    Picture("built");
    Tap("OK");
    EXPECT_EQ(Count(noviceWeapon + 1), 0);
    EXPECT_EQ(Count(noviceWeapon + 2), 1);
    EXPECT_EQ(GetInventory().gold.money, 850);
    EXPECT_EQ(Count(world::IronOre), 5);
    EXPECT_EQ(Count(world::OakTwig), 5);
    const auto learned = GetAbilities(noviceWeapon + 2);
    ASSERT_EQ(learned.size(), 1u);
    EXPECT_EQ(learned[0].abilityGroupId, static_cast<std::int32_t>(JobWeaponAbilityGroup::B));
    Picture("lacking");
    TapRow(0);
    Tap("OK"); // the materials don't suffice for the next level

    ComeBack();
    ASSERT_EQ(GetAbilities(noviceWeapon + 2).size(), 1u);
    EXPECT_EQ(GetAbilities(noviceWeapon + 2)[0].abilityEffectId, learned[0].abilityEffectId);

    AskOdo("武器を見せて");
    Tap("返す");
    Picture("discard");
    TapRow(0);
    Tap("はい");
    Tap("はい");
    WaitFor([&] { return IsShown("使うもの"); });
    Pass();
    Picture("trade");
    Tap("決定");
    Tap("OK");
    EXPECT_EQ(Count(noviceWeapon + 2), 0);
    EXPECT_EQ(Count(world::IronOre), 5); // returning a weapon doesn't consume the materials of its next level
    Tap("受け取る");
    WaitFor([&] { return IsShown("ねむるはじめの剣"); });
}

TEST_F(JobWeaponMenu, TellsWhyItCantBe) {
    Walk();
    GiveItem(900001, noviceWeapon + 1, 1);
    ComeBack();
    AskOdo("武器を見せて");
    const auto build = [&](std::string_view refusal) {
        TapRow(0);
        TapRow(0, 327);
        Tap("鍛える");
        Tap("はい");
        WaitFor([&] { return IsShown(refusal); });
        Tap("OK");
        EXPECT_EQ(Count(noviceWeapon + 1), 1);
        EXPECT_EQ(GetInventory().gold.money, 1000);
    };
    const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
    const auto wear = [&](std::int64_t item) {
        ChangeRecord(server::statusShelf, playerId,
                     [&](PlayerStatusPacket& status) { status.equipItemUniqueIds.at(0) = item; });
    };
    const auto lock = [&](bool isLocked) {
        ChangeRecord(server::bagShelf, 900001, [&](ItemDataPacketParameter& item) { item.Locked = isLocked; });
    };
    wear(900001);
    build("この武器は、装備中です。先に、はずしてください。");
    wear(0);
    lock(true);
    build("この武器は、ロックされています。");
    lock(false);
    ChangeRecord(server::bagShelf, 900001, [](ItemDataPacketParameter& item) { item.Slot.emplace(1)[0].JewelUID = 5; });
    build("コアがついています。先に、はずしてください。");
    ChangeRecord(server::bagShelf, 900001, [](ItemDataPacketParameter& item) { item.Slot.reset(); });

    // The gold is spent while the player is still choosing.
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.gold = 149; });
    build("できませんでした。もう一度、たしかめてください。");
    // A full weapon can't take another ability.
    TapText("返す");
    Pass();
    TapRow(0);
    Tap("はい");
    Tap("はい");
    Tap("決定");
    Tap("OK");
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 1; });
    Tap("受け取る");
    TapRow(0);
    Tap("はい");
    WaitFor([&] { return IsShown("バッグがいっぱいです。先に、すこし空けてください。"); });
    Tap("OK");
    EXPECT_EQ(Count(noviceWeapon + 1), 0);
}

TEST_F(JobWeaponMenu, KeepsWhatWasDrawnUntilThePlayerHasChosen) {
    Walk();
    GiveItem(900001, noviceWeapon + 4, 1);
    GiveItem(900002, world::EtherShard, 7);
    ChangeRecord(server::jobWeaponShelf, 900001, [](JobWeaponParameter& weapon) {
        weapon.uniqueId = 900001;
        weapon.abilities.emplace(3);
        for (std::int32_t i = 0; i < 3; ++i) {
            JobWeaponAbilityParameter& ability = (*weapon.abilities)[static_cast<std::size_t>(i)];
            ability.abilityGroupId = 10 * (i + 1);
            ability.abilityCategoryId = std::array{1, 4, 6}[static_cast<std::size_t>(i)];
            ability.abilityEffectId = 50'001 + 10 * ability.abilityCategoryId;
        }
    });
    ComeBack();
    const auto draw = [&] { // changes the second ability of group A, which has only one alternative left
        AskOdo("力を選び直す");
        TapRow(0);
        Picture("abilities");
        TapRow(1, 327);
        Picture("selection_groups");
        TapRow(0, 327);
        Picture("pool");
        Tap("選び直す");
        Tap("はい");
        WaitFor([&] { return IsShown("はい"); });
        Pass();
    };
    const std::int32_t shards = Count(world::EtherShard);
    draw();
    Picture("drawn");
    ComeBack(); // the player hasn't accepted or declined the new ability yet, so nothing is paid
    EXPECT_EQ(GetInventory().gold.money, 1000);
    EXPECT_EQ(Count(world::EtherShard), shards);
    EXPECT_EQ(GetAbilities(noviceWeapon + 4).at(1).abilityCategoryId, 4);
    draw();
    Tap("いいえ");
    Tap("OK");
    EXPECT_EQ(GetInventory().gold.money, 700); // the player has paid 300 for the choice
    EXPECT_EQ(Count(world::EtherShard), shards - 1);
    EXPECT_EQ(GetAbilities(noviceWeapon + 4).at(1).abilityCategoryId, 4);

    Tap("選び直す"); // draws another ability without returning to the smith
    Tap("はい");
    WaitFor([&] { return IsShown("はい"); });
    Tap("はい");
    Tap("OK");
    EXPECT_EQ(GetInventory().gold.money, 400);
    Picture("changed");
    const auto abilities = GetAbilities(noviceWeapon + 4);
    EXPECT_EQ(abilities.at(0).abilityCategoryId, 1);
    EXPECT_EQ(abilities.at(1).abilityCategoryId, 2);
    EXPECT_EQ(abilities.at(1).abilityGroupId, 10);
    EXPECT_EQ(abilities.at(2).abilityCategoryId, 6);
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.gold = 299; });
    Tap("選び直す");
    Tap("はい");
    WaitFor([&] { return IsShown("できませんでした。もう一度、たしかめてください。"); });
    Tap("OK");
    ComeBack();
    EXPECT_EQ(GetAbilities(noviceWeapon + 4).at(1).abilityEffectId, abilities.at(1).abilityEffectId);
}

TEST_F(JobWeaponMenu, HasQuestsThatWakeAWeapon) {
    Walk();
    GiveItem(900001, noviceWeapon + 1, 1);
    const SaveData& saveData = *main->field->fieldContext.saveData;
    const std::int32_t quest = world::firstJobWeaponQuest + 10 * world::Novice + 1;
    AskOdo("武器のクエスト");
    WaitFor([&] { return IsShown("見習いの武器、起きる"); });
    Pass();
    Picture("quest_unmet");
    EXPECT_FALSE(IsShown("受ける"));
    EXPECT_FALSE(IsShown("かがやく")); // the player has no weapon to awaken yet
    ChangeRecord(server::statusShelf, saveData.GetPlayer().id,
                 [](PlayerStatusPacket& status) { status.jobHistory.at(0).JobLv = status.jobLevel = 70; });
    ComeBack();
    AskOdo("武器のクエスト");
    Tap("受ける");
    Picture("quest_confirm");
    Tap("はい");
    WaitFor([&] { return IsShown("OK"); });
    Tap("OK");
    Picture("quest_taken");
    EXPECT_TRUE(saveData.IsQuestOffer(quest));
    TapText("閉じる");
    Wait([&] { return IsWalking(); });

    AskOdo("武器を見せて");
    TapRow(0);
    TapRow(0, 327);
    Tap("鍛える");
    Tap("はい");
    Tap("OK");
    TapText("閉じる");
    Wait([&] { return IsWalking(); });
    Pass(90);
    TapAt(180, 229); // talks to the smith Odo
    Tap("OK");
    Tap("決定");
    WaitFor([&] { return !saveData.IsQuestOffer(quest); });
    EXPECT_TRUE(saveData.IsGlobalFlag(GlobalFlag::JobWeaponAwakeQuestEnabled));
    Wait([&] { return IsWalking(); });
    AskOdo("武器のクエスト");
    Tap("かがやく");
    Picture("quest_awake");
    EXPECT_TRUE(IsShown("見習いの武器、かがやく"));
}

TEST_F(JobWeaponMenu, HasTheQuestsAlsoOfWhoBuiltAWeaponTooEarly) {
    Walk();
    const SaveData& saveData = *main->field->fieldContext.saveData;
    const std::int32_t quest = world::firstJobWeaponQuest + 10 * world::Novice + 1;
    GiveItem(900001, noviceWeapon + 5, 1);
    ChangeRecord(server::statusShelf, saveData.GetPlayer().id,
                 [](PlayerStatusPacket& status) { status.jobHistory.at(0).JobLv = status.jobLevel = 70; });
    ComeBack();
    for (const std::int32_t each : {quest, quest + 1}) {
        AskOdo("武器のクエスト");
        WaitFor([&] { return saveData.IsQuestOffer(each) && IsShown("閉じる"); });
        TapText("閉じる");
        Wait([&] { return IsWalking(); });
        Pass(90);
        TapAt(180, 229); // talks to the smith Odo
        Tap("OK");
        Tap("決定");
        WaitFor([&] { return !saveData.IsQuestOffer(each); });
        Wait([&] { return IsWalking(); });
    }
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(JobWeaponMenu, IsWorkedWithAKeyboard) {
    Walk();
    SceneSlot<JobWeaponMenuMain>& slot = main->field->sceneList.jobWeaponMenu;
    KeyedMenu<JobWeaponMenuMain> menu(slot, *this);
    menu->Start(main->field->fieldContext, JobWeaponMenuMode::Build, InputControlType::Keyboard);
    menu.Await("受け取る");
    Picture("keys_root");
    menu.Press(engine::KeyCode::DownArrow);
    menu.Press(engine::KeyCode::Return); // opens the selected page
    menu.Await("ねむるはじめの剣");
    menu.Press(engine::KeyCode::Return);
    menu.Await("はい");
    menu.Press(engine::KeyCode::Return);
    menu.Await("OK");
    menu.Press(engine::KeyCode::Return);
    EXPECT_EQ(Count(noviceWeapon + 1), 1);
    menu.Press(engine::KeyCode::Escape); // returns to the menu's first page
    menu.Press(engine::KeyCode::UpArrow);
    menu.Press(engine::KeyCode::Return);
    menu.Press(engine::KeyCode::Return);
    menu.Await("グループC");
    menu.Press(engine::KeyCode::DownArrow);
    Picture("keys_groups");
    menu.Press(engine::KeyCode::Return);
    menu.Await("最大HP");
    menu.Press(engine::KeyCode::Escape);
    menu.Await("グループC");
    menu.Press(engine::KeyCode::Escape);
    menu.Press(engine::KeyCode::Escape);
    menu.Await("返す");
    menu.Press(engine::KeyCode::Escape);
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
}

} // namespace
} // namespace game
