/*
 * Tests panels of missions, whose progress is counted on the server and whose rewards are
 * collected in the menu, for single missions or for a whole panel. A typical test walks, sends a
 * chat line to complete mission 5, opens the panel and compares gems or gold before and after. The
 * menu has two layouts, chosen by the panel's bannerId, so some tests change the global tables
 * before they open it.
 */
#include "app/GlobalData.h"
#include "core/const/ChatTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/PanelMissionMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/quest/MasterPanelMissionData.h"
#include "menus/MenuFixture.h"
#include "menus/panelmission/PanelMissionMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/QuestMessages.h"
#include "server/game/Missions.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

class PanelMissions : public MenuFixture {
protected:
    // Hands changeTables on to the fixture, so that a derived class can start with other master
    // data; PanelPages adds a panel this way.
    explicit PanelMissions(ChangeTables changeTables = {}) : MenuFixture("panel", false, std::move(changeTables)) {}

    void OpenPanel() {
        Settle(); // until the server has counted the progress
        main->field->sceneDirector.TransitionPanelMissionMode();
        // The list layout has a close text and the board a back button, so either of them shows
        // that the menu has opened.
        Wait([&] { return IsShown(closeText) || IsShown(PanelMissionMsgNo::PANELMISSION_BACK); });
        Pass(90);
    }
    // The result of the lookup is dereferenced at once, so the tables must be loaded and id must
    // be in them.
    static const PanelMissionBlockInfoData& GetBlock(std::int32_t id) {
        return *GlobalData::masterDatas->masterPanelMissionBlockInfoData->GetById(id);
    }
    // One message is enough to complete mission 5.
    void Chat() {
        main->field->fieldContext.sendBuffer->SendChat(ChatType::Say, "こんにちは！", 0);
        Pass();
    }
    // Writes the completion straight into the server's record, as if the missions had been done.
    // Only blocks in the state NotAchieved change, so a reward collected before doesn't become
    // available again. ComeBack then loads the result.
    void AchieveAll() {
        ChangeRecord(server::panelShelf, 1, [](PanelMissionParameter& panel) {
            panel.completeRewardState = PanelMissionRewardState::Achieved;
            for (PanelMissionBlockParameter& block : panel.panelBlockList.value())
                if (block.rewardState == PanelMissionRewardState::NotAchieved)
                    block.rewardState = PanelMissionRewardState::Achieved;
        });
        ComeBack();
    }
    std::int32_t GetGems() const { return GetInventory().gem.money; }
};

TEST_F(PanelMissions, GiveRewardsForMissionsAndWholePanel) {
    Walk();
    const std::int32_t gems = GetGems(), bells = Count(world::RevivalBell);
    Chat();
    OpenPanel();
    Picture("list");
    TapRow(GetBlock(5).name, 300); // scrolls to the mission, if necessary
    Tap(PanelMissionMsgNo::PANELMISSION_RECEIVE);
    Picture("reward");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(PanelMissionMsgNo::PANELMISSION_SUCCESS_RECEIVE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(GetGems(), gems + 5);
    Tap(PanelMissionMsgNo::PANELMISSION_DETAIL);
    Picture("hint");
    driver->PressKey(engine::KeyCode::Escape);
    Pass();
    TapText(closeText);
    Wait([&] { return IsWalking(); });

    NetworkCommandBuffer& requests = *main->field->fieldContext.sendBuffer;
    requests.SendPanelMissionBlockRewardReq(1, 5); // requests the same reward again
    requests.SendPanelMissionBlockRewardReq(1, 1); // this mission isn't complete yet
    requests.SendPanelMissionBlockRewardReq(9, 5); // there is no panel 9
    requests.SendPanelMissionCompleteRewardReq(1);
    // Refused requests give the test nothing to wait for, so a fixed time passes before the gems
    // are compared.
    Pass(120);
    EXPECT_EQ(GetGems(), gems + 5);

    AchieveAll();
    OpenPanel();
    Picture("complete");
    main->field->fieldContext.sendBuffer->SendPanelMissionCompleteRewardReq(1);
    // 5 gems came from mission 5 and 30 come from the whole panel; the rewards of the other
    // missions aren't collected.
    Wait([&] { return GetGems() == gems + 35; });
    EXPECT_EQ(Count(world::RevivalBell), bells + 2);
}

TEST_F(PanelMissions, PanelWithoutImageShowsABoard) {
    Walk();
    // Without a banner the menu uses the board layout, so this must be set before the panel opens.
    GlobalData::masterDatas->masterPanelMissionData->records.front().bannerId = 0;
    const std::int32_t gems = GetGems();
    Chat();
    OpenPanel();
    Picture("board");
    // On the board, tapping an achieved mission leads straight to its reward, while tapping an
    // unfinished one, as with mission 1 below, shows its hint.
    Tap(GetBlock(5).name);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(PanelMissionMsgNo::PANELMISSION_SUCCESS_RECEIVE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(GetGems(), gems + 5);
    Tap(GetBlock(1).name);
    Picture("board_hint");
    EXPECT_TRUE(IsShown(GetBlock(1).hint));
    driver->PressKey(engine::KeyCode::Escape);
    Pass();
    Tap(PanelMissionMsgNo::PANELMISSION_RECEIVE); // requests the reward of the whole panel
    // The panel isn't complete yet, so the button only describes the reward and there is nothing
    // to confirm but OK.
    EXPECT_TRUE(IsShown(PanelMissionMsgNo::PANELMISSION_COMPLETE_REWARD_DESCRIPTION));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(PanelMissionMsgNo::PANELMISSION_BACK);
    Wait([&] { return IsWalking(); });
}

TEST_F(PanelMissions, CanBeUsedWithKeyboard) {
    using engine::KeyCode;
    Walk();
    // In the list, the reward for the whole panel comes first, so one step down reaches mission 1;
    // on the board the same key reaches mission 4.
    for (const auto& [banner, hint] : {std::pair{1, GetBlock(1).hint}, std::pair{0, GetBlock(4).hint}}) {
        GlobalData::masterDatas->masterPanelMissionData->records.front().bannerId = banner;
        SceneSlot<PanelMissionMain>& slot = main->field->sceneList.panelMission;
        KeyedMenu<PanelMissionMain> menu(slot, *this);
        menu->Start(main->field->fieldContext, InputControlType::Keyboard);
        menu.Update(90);
        menu.Press(KeyCode::DownArrow);
        Picture(banner ? "keys_list" : "keys_board");
        menu.Press(KeyCode::Return);
        menu.Await(hint);
    }
}

// There is a second panel, on which the chat mission gives gold instead of gems.
class PanelPages : public PanelMissions {
protected:
    PanelPages() : PanelMissions(AddPanel) {}

    static void AddPanel(MasterDatas& tables) {
        // This is a copy, so changing its id leaves the first panel alone, and push_back may move
        // the records without harm.
        PanelMissionData panel = tables.masterPanelMissionData->records.front();
        panel.id = 2;
        panel.name = "Page 2";
        tables.masterPanelMissionData->records.push_back(panel);
        PanelMissionBlockData& block = tables.masterPanelMissionBlockData->records.emplace_back();
        // A block belongs to the panel whose id it carries. Its blockId 5 is the same mission as
        // on the first panel, but rewardId 1 makes it pay 100 gold.
        block.id = panel.id;
        block.blockId = 5;
        block.rewardId = 1;
    }
};

TEST_F(PanelPages, RewardBelongsToTheShownPanel) {
    using engine::KeyCode;
    Walk();
    // The constructor gave AddPanel to the fixture; the global tables get the same panel here,
    // before the menu reads them.
    AddPanel(*GlobalData::masterDatas);
    const std::int32_t gems = GetGems(), gold = GetInventory().gold.money;
    Chat();
    KeyedMenu<PanelMissionMain> menu(main->field->sceneList.panelMission, *this);
    menu->Start(main->field->fieldContext, InputControlType::Keyboard);
    menu.Await(GetBlock(1).name);
    menu.Press(KeyCode::RightArrow);
    // Mission 1 is only on the first panel, so its name disappears when the page turns.
    EXPECT_FALSE(IsShown(GetBlock(1).name));
    Picture("page");
    menu.Press(KeyCode::DownArrow, KeyCode::Return); // the first row is the reward for the whole panel
    menu.Await(PanelMissionMsgNo::PANELMISSION_REWARD_CONFIRM);
    menu.Press(KeyCode::Return);
    menu.Await(PanelMissionMsgNo::PANELMISSION_SUCCESS_RECEIVE);
    // Both panels contain mission 5. That gold rises by 100 and the gems stay the same shows that
    // the request named the second panel.
    EXPECT_EQ(GetInventory().gold.money, gold + 100);
    EXPECT_EQ(GetGems(), gems);
    menu.Press(KeyCode::Return);
    EXPECT_FALSE(IsShown(GetBlock(1).name)) << "still the second page";
}

} // namespace
} // namespace game
