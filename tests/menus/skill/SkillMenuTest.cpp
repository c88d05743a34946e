#include "app/GlobalData.h"
#include "core/const/ConfigTypes.h"
#include "data/player/GameConfigData.h"
#include "menus/MenuFixture.h"
#include "menus/skill/SkillMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterSkill.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

class SkillMenu : public MenuFixture {
protected:
    void OpenMenu() {
        TapAt(44, 315);
        Pass();
        TapText("スキル");
        WaitFor([&] { return IsShown("自分のスキル") && IsShown("はずす"); });
        Pass();
    }
    std::int32_t GetPlayerId() const { return main->field->fieldContext.saveData->GetPlayer().id; }
    std::int32_t GetLevel(const CharacterStatus& status, std::int32_t skill) const {
        return status.statusSkill.GetSkill(skill)->level;
    }
};

TEST_F(SkillMenu, ArrangesWhatIsAtHand) {
    Walk();
    OpenMenu();
    Picture("skill_deck");
    const std::vector<std::int32_t> before = GetPlayer().statusSkill.GetCurrentSkillDeck()->skillIds;
    Tap("はずす"); // removes the first skill
    EXPECT_EQ(GetPlayer().statusSkill.GetCurrentSkillDeck()->CountSkills(), 5);
    Picture("skill_few");
    Tap("戻る");
    EXPECT_TRUE(IsShown("スキルが足りません"));
    Picture("skill_few_told");
    Tap("OK");
    Tap("スキル強化");
    EXPECT_TRUE(IsShown("スキルが足りません"));
    Tap("OK");
    Tap("セット");
    EXPECT_EQ(GetPlayer().statusSkill.GetCurrentSkillDeck()->CountSkills(), 6);
    Tap("スキル強化"); // sends the changes to the server
    const std::vector<std::int32_t> after = GetPlayer().statusSkill.GetCurrentSkillDeck()->skillIds;
    EXPECT_NE(after, before);
    WaitFor([&] { return GetStoredStatus(GetPlayerId()).skillDecks[0].skillIds == after; });
    Tap("相棒のスキル");
    Picture("skill_partner");
    Tap("戻る");
    Wait([&] { return IsWalking(); });
    ComeBack();
    EXPECT_EQ(GetPlayer().statusSkill.GetCurrentSkillDeck()->skillIds, after);

    // The server rejects skills that haven't been learned, and notifies the client.
    SkillDeck invented = *GetPlayer().statusSkill.GetCurrentSkillDeck();
    invented.skillIds[0] = world::ArrowShower;
    GetPlayer().statusSkill.GetCurrentSkillDeck()->skillIds = invented.skillIds;
    main->field->fieldContext.sendBuffer->SendDeckChoice(GetPlayerId(), 0, 0, invented);
    WaitFor([&] { return GetPlayer().statusSkill.GetCurrentSkillDeck()->skillIds == after; });
}

TEST_F(SkillMenu, MakesSkillsBetter) {
    Walk();
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.gold = 1000; });
    GiveItem(900001, world::EtherShard, 5);
    ComeBack();
    OpenMenu();
    Tap("スキル強化");
    Tap("えいっ");
    Picture("skill_levelup");
    Tap("強化");
    WaitFor([&] { return IsShown("いくつレベルを上げますか？\n四つで、1パーセント強くなります。"); });
    Picture("skill_number");
    Tap("決定"); // raises the skill by one level
    WaitFor([&] { return IsShown("使うもの"); });
    Picture("skill_cost");
    TapText("決定");
    WaitFor([&] { return GetLevel(GetPlayer(), world::Strike) == 2; });
    Picture("skill_better");
    Inventory& inventory = main->field->fieldContext.userData->inventory;
    EXPECT_EQ(inventory.gold.money, 998);
    EXPECT_EQ(GetLevel(GetPartner(), world::Strike), 2);

    // The client isn't notified that the money is spent.
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.gold = 1; });
    Pass();
    Tap("強化");
    Tap("決定"); // raises the skill by one level
    Tap("決定");
    WaitFor([&] { return IsShown("お金が足りません。"); });
    Tap("OK");
    Tap("戻る");
    Wait([&] { return IsWalking(); });
    ComeBack();
    EXPECT_EQ(GetLevel(GetPlayer(), world::Strike), 2);
    EXPECT_EQ(GetLevel(GetPartner(), world::Strike), 2);
    EXPECT_EQ(main->field->fieldContext.userData->inventory.gold.money, 1);
}

TEST_F(SkillMenu, ShowsCombosAndWhatJobsTeach) {
    Walk();
    ChangeRecord(server::statusShelf, GetPlayerId(), [](PlayerStatusPacket& status) {
        status.haveSkills.emplace_back().skillId = world::SwallowsTurn;
        status.haveSkills.back().skillLevel = 1;
    });
    ComeBack();
    OpenMenu();
    Tap("コンボ");
    Tap("月のワルツ");
    Picture("skill_combo");
    Tap("ジョブのスキル");
    WaitFor([&] { return IsShown("見習い"); });
    Pass();
    Tap("見習い");
    Picture("skill_jobs");
    Tap("絞り込み");
    Picture("skill_job_filter");
    Tap("ランク2");
    Tap("決定");
    WaitFor([&] { return IsShown("あてはまるジョブはありません"); });
    Tap("自分のスキル");
    Tap("並べ替え");
    Picture("skill_sort");
    Tap("番号（大きい順）");
    Tap("決定");
    EXPECT_EQ(main->field->fieldContext.saveData->haveSkillSortType, HaveSkillSortType::IdDesc);
    Tap("絞り込み");
    Picture("skill_filter");
}

TEST_F(SkillMenu, HasSeveralDecksWithOldServers) {
    Walk();
    constexpr std::int32_t beforeSetsOfEquipment = 117;
    GlobalData::gameConfigData->SetNetworkVersion(beforeSetsOfEquipment);
    StatusSkill& skills = GetPlayer().statusSkill;
    skills.skillDecks[1].skillIds = skills.skillDecks[0].skillIds;
    OpenMenu();
    EXPECT_TRUE(IsShown("デッキ1"));
    Picture("skill_several");
    TapAt(1126, 600); // the arrow to the next deck
    Pass();
    EXPECT_TRUE(IsShown("デッキ2"));
    Tap("はずす");
    TapAt(890, 600);
    Pass();
    EXPECT_TRUE(IsShown("スキルが足りません"));
    Tap("OK");
    Tap("セット");
    Tap("戻る");
    Wait([&] { return IsWalking(); });
    WaitFor([&] { return GetStoredStatus(GetPlayerId()).currentSkillDeckIndex == 1; });
}

TEST_F(SkillMenu, IsWorkedWithAKeyboard) {
    Walk();
    SceneSlot<SkillMenuMain>& slot = main->field->sceneList.skillMenu;
    KeyedMenu<SkillMenuMain> menu(slot, *this);
    slot->Start(main->field->fieldContext, InputControlType::Keyboard);
    menu.Await("自分のスキル");
    menu.Press(engine::KeyCode::Return);
    menu.Await("はずす");
    menu.Press(engine::KeyCode::X);
    EXPECT_TRUE(IsShown("並べ替え"));
    menu.Press(engine::KeyCode::Escape);
    menu.Press(engine::KeyCode::Return);
    EXPECT_EQ(GetPlayer().statusSkill.GetCurrentSkillDeck()->CountSkills(), 5);
    menu.Press(engine::KeyCode::Escape);
    menu.Await("スキルが足りません");
    menu.Press(engine::KeyCode::Return);
    menu.Press(engine::KeyCode::Return);
    EXPECT_EQ(GetPlayer().statusSkill.GetCurrentSkillDeck()->CountSkills(), 6);
    menu.Press(engine::KeyCode::Escape);
    menu.Await("ジョブのスキル");
    menu.Press(engine::KeyCode::Escape);
    menu.Update(60);
    EXPECT_TRUE(slot->IsFinished());
}

} // namespace
} // namespace game
