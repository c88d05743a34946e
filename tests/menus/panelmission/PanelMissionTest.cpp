#include "app/GlobalData.h"
#include "core/const/ChatTypes.h"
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
    PanelMissions() : MenuFixture("panel") {}

    void OpenPanel() {
        Settle(); // until the server has counted the progress
        main->field->sceneDirector.TransitionPanelMissionMode();
        WaitFor([&] { return IsShown("閉じる") || IsShown("戻る"); });
        Pass(90);
    }
    void Chat() {
        main->field->fieldContext.sendBuffer->SendChat(ChatType::Say, "こんにちは！", 0);
        Pass();
    }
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

TEST_F(PanelMissions, BringSomethingEachAndTogether) {
    Walk();
    const std::int32_t gems = GetGems(), bells = Count(world::RevivalBell);
    Chat();
    OpenPanel();
    Picture("list");
    TapRow("チャットで１回話す。", 300); // scrolls to the mission, if necessary
    Tap("受け取る");
    Picture("reward");
    Tap("決定");
    WaitFor([&] { return IsShown("報酬を受け取りました。"); });
    Tap("OK");
    EXPECT_EQ(GetGems(), gems + 5);
    Tap("くわしく");
    Picture("hint");
    driver->PressKey(engine::KeyCode::Escape);
    Pass();
    TapText("閉じる");
    Wait([&] { return IsWalking(); });

    NetworkCommandBuffer& requests = *main->field->fieldContext.sendBuffer;
    requests.SendPanelMissionBlockRewardReq(1, 5); // requests the same reward again
    requests.SendPanelMissionBlockRewardReq(1, 1); // this mission isn't complete yet
    requests.SendPanelMissionBlockRewardReq(9, 5); // there is no panel 9
    requests.SendPanelMissionCompleteRewardReq(1);
    Pass(120);
    EXPECT_EQ(GetGems(), gems + 5);

    AchieveAll();
    OpenPanel();
    Picture("complete");
    main->field->fieldContext.sendBuffer->SendPanelMissionCompleteRewardReq(1);
    WaitFor([&] { return GetGems() == gems + 35; });
    EXPECT_EQ(Count(world::RevivalBell), bells + 2);
}

TEST_F(PanelMissions, LieOnABoardWithoutAPicture) {
    Walk();
    GlobalData::masterDatas->masterPanelMissionData->records.front().bannerId = 0;
    const std::int32_t gems = GetGems();
    Chat();
    OpenPanel();
    Picture("board");
    Tap("チャットで１回話す。");
    Tap("決定");
    WaitFor([&] { return IsShown("報酬を受け取りました。"); });
    Tap("OK");
    EXPECT_EQ(GetGems(), gems + 5);
    Tap("１回戦う。");
    Picture("board_hint");
    EXPECT_TRUE(IsShown("草原の魔物に近づこう。"));
    driver->PressKey(engine::KeyCode::Escape);
    Pass();
    Tap("受け取る"); // requests the reward of the whole panel
    EXPECT_TRUE(IsShown("このパネルのミッションをすべて終えると、受け取れます。"));
    Tap("OK");
    Tap("戻る");
    Wait([&] { return IsWalking(); });
}

TEST_F(PanelMissions, AreWorkedWithAKeyboard) {
    using engine::KeyCode;
    Walk();
    for (const auto& [banner, hint] : {std::pair{1, "草原の魔物に近づこう。"}, std::pair{0, "相棒にたのもう。"}}) {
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

} // namespace
} // namespace game
