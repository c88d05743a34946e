/*
 * Runs the field and checks the nameplates, skill displays, quest titles and group battle widgets
 * that lie over it. A test enters the field, adds people or changes the shared field context, lets
 * time pass so that the widgets take notice, and then looks for their texts on the screen.
 * Pictures are taken on the way, at moments when the layout matters.
 */
#include "Pictures.h"
#include "app/GlobalData.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/GroupBattleMsgNo.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "engine/app/Application.h"
#include "field/FieldFixture.h"
#include "field/hud/UICommonField.h"
#include "field/hud/UIField.h"
#include "field/hud/UIFieldQuestTitle.h"
#include "field/hud/UIGroupBattlePointGauge.h"
#include "field/hud/UIGroupBattleTimer.h"
#include "field/hud/UIInformationMessage.h"
#include "field/hud/nameplate/UIFieldCharacterManager.h"
#include "net/message/battle/GroupMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/button/LegacyUIIconButton.h"

#include <string>

namespace game {
namespace {

// Tests the widgets that show other players and recent events.
class FieldWidgets : public FieldFixture {
protected:
    // Sets the language before the field is entered, then gives the widgets a second to settle.
    void Enter(engine::SystemLanguage language = engine::SystemLanguage::Japanese) {
        engine::Application::SetSystemLanguage(language);
        Walk();
        Pass(1);
    }
    // At 60 frames per second, 0.2 seconds become 12 frames. A fraction of a frame is cut off.
    void Pass(float seconds) { driver->Skip(static_cast<std::int32_t>(seconds * 60)); }
    std::shared_ptr<Character> Add(const std::string& name, engine::Vector3 position) {
        // The IDs count up from 9001, so each added person has a different one. `updateCharacter`
        // finds a nameplate by this ID.
        auto person = field().fieldContext.characterManager->AddPerson(position, 180, ++_lastId, nullptr, name);
        person->useModelObject = false;
        return person;
    }
    std::shared_ptr<UIFieldQuestTitle> OpenTitle(QuestCategory category, UIFieldQuestTitleType type) {
        // The title is also handed to the global UI manager, so the tests end it with
        // `setDestroyImmediately()` instead of just dropping the pointer.
        const auto title = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIFieldQuestTitle>(
            UICanvasManager::getCanvas(UICanvasList::UICANVAS_CHAT), *GlobalData::fieldResource));
        title->SetQuestCategoryAndScenarioType(category);
        title->SetTitleName("Ida's letter");
        title->SetQuestTitleType(type);
        return title;
    }
    FieldMain& field() const { return *main->field; }

private:
    std::int32_t _lastId = 9000;
};

TEST_F(FieldWidgets, ShowNameplatesOfTheNearestCharacters) {
    Enter();
    const engine::Vector3 place = GetPlace();
    std::vector<std::shared_ptr<Character>> people;
    // The row reaches from 2 to 9.8 units ahead and holds more people than get a nameplate: P39,
    // the farthest, has none.
    for (int i = 0; i < 40; ++i)
        people.push_back(Add("P" + std::to_string(i), place + engine::Vector3{0, 0, 2 + 0.2f * static_cast<float>(i)}));
    Pass(0.2f);
    EXPECT_TRUE(IsShown("P0"));
    EXPECT_FALSE(IsShown("P39"));
    // About 6.1 units away, behind P0 to P20, but a nameplate is expected all the same.
    const auto maker = Add("Maker", place + engine::Vector3{1, 0, 6});
    maker->isGm = true;
    // P39 is now the nearest and must gain a nameplate. At 15.5 units, further down, it must lose
    // it again.
    people[39]->SetPosition(place + engine::Vector3{0, 0, 1});
    Pass(0.2f);
    EXPECT_TRUE(IsShown("Maker") && IsShown("P39") && IsShown("P0"));
    people[39]->SetPosition(place + engine::Vector3{0, 0, 15.5f});
    // The trophy name becomes a line above the name once `updateCharacter` refreshes the
    // nameplate.
    maker->SetTrophyName("Friend of the lake");
    field().uiField->uiFieldCharacterManager->updateCharacter(maker->NetworkId());
    Pass(0.2f);
    EXPECT_FALSE(IsShown("P39"));
    EXPECT_TRUE(IsShown("Friend of the lake\nMaker"));
    TakePicture(*driver, "names");

    GlobalData::saveData->configData.SetDisplayNameType(DisplayNameType::Hide);
    field().uiField->uiFieldCharacterManager->updateCharacter(maker->NetworkId());
    Pass(0.2f);
    EXPECT_FALSE(IsShown("Friend of the lake\nMaker"));
}

TEST_F(FieldWidgets, ShowLearnedSkillsAndRaidTimeLimit) {
    Enter();
    UIFieldCharacterManager& names = *field().uiField->uiFieldCharacterManager;
    const auto boss = Add("Old oak", GetPlace() + engine::Vector3{2, 0, 4});
    // The limit is in UTC, nine hours behind the server time, hence the subtraction. `endIn(299)`
    // leaves 4 minutes and 59 seconds.
    const auto endIn = [&](std::int64_t seconds) {
        boss->limitedTick = field().fieldContext.serverDateTime.ticks + (seconds - 9 * 3600) * DateTime::TicksPerSecond;
    };
    endIn(299);
    const std::int32_t id = field().leaderCharacter->NetworkId();
    // The level rises from 36 to 37, and the new level is the text that the checks look for.
    names.showExpStart(id, 36, 37, 80, 120, 100, 150);
    names.showBaseLevelUp(id);
    Pass(1.5f);
    TakePicture(*driver, "learned");
    // Minutes are rounded down: about 297 seconds are left, which reads as 4.
    EXPECT_TRUE(names.isShowExp() && IsShown("37") &&
                IsShown(GetText(FieldMsgNo::FIELD_MSG_BATTLE_RAID_TIME_LIMIT, 4)));
    // A limit that passed a minute ago reads as 0, not as a negative number.
    endIn(-60);
    Pass(2);
    EXPECT_FALSE(names.isShowExp() || IsShown("37"));
    EXPECT_TRUE(IsShown(GetText(FieldMsgNo::FIELD_MSG_BATTLE_RAID_TIME_LIMIT, 0)));
    // At 40 units the boss is too far away for its time limit to be shown.
    boss->SetPosition(GetPlace() + engine::Vector3{0, 0, 40});
    Pass(0.2f);
    EXPECT_FALSE(IsShown(GetText(FieldMsgNo::FIELD_MSG_BATTLE_RAID_TIME_LIMIT, 0)));
}

TEST_F(FieldWidgets, ShowQuestTitles) {
    Enter();
    // Follows each title through its time: on show after 1.4 seconds, not yet finished after 3.6,
    // finished after 4.6 with its text gone. It is destroyed before the next category opens its
    // own.
    for (const QuestCategory category : {QuestCategory::Main, QuestCategory::Event}) {
        const std::string name = category == QuestCategory::Main ? "main" : "event";
        const auto title = OpenTitle(category, UIFieldQuestTitleType::Clear);
        Pass(1.4f);
        EXPECT_TRUE(IsShown("Ida's letter"));
        TakePicture(*driver, "quest_" + name + "_comes");
        Pass(2.2f);
        TakePicture(*driver, "quest_" + name);
        EXPECT_FALSE(title->IsFinished());
        Pass(1);
        EXPECT_TRUE(title->IsFinished());
        EXPECT_FALSE(IsShown("Ida's letter"));
        title->setDestroyImmediately();
    }
}

// Checks all widgets in landscape and portrait mode, in English.
TEST_F(FieldWidgets, FitTheScreen) {
    Enter(engine::SystemLanguage::English);
    UICommonField& common = *field().uiCommon;
    FieldContext& context = field().fieldContext;
    ActiveBondData& bond = context.userData->activeBondData;
    bond.unReadMsg = 3;
    // The latest possible date keeps both notices from expiring during the test.
    bond.bondQuestGroupNotice.SetNotice(1, DateTime(DateTime::MaxTicks));
    bond.bondQuestPersonalNotice.SetNotice(1, DateTime(DateTime::MaxTicks));
    context.raidRewardAnnounceList.AddRaidRewardAnnounce(1);
    context.achievementInfoList.Add(1);
    for (const bool isUpright : {false, true}) {
        const std::string shape = isUpright ? "_upright" : "";
        if (isUpright)
            driver->ResizeScreen(720, 1280);
        Pass(1);
        TapAt(isUpright ? 228 : 786, 30);
        Pass(1);
        TakePicture(*driver, "notices" + shape);
        // The second tap at the same place puts the notices away before the next picture.
        TapAt(isUpright ? 228 : 786, 30);

        common.uiInformationMessage->AddServerMessage("The ferry to the island leaves at noon.",
                                                      ServerMessageType::ServerSystem, 0, 1);
        context.groupBattleInfo.OnRecvGroupBattleStateInfo({});
        context.groupBattleInfo.SetBattleStart();
        // This is 32400 - 307 = 32093 seconds before the server time, which means 307 seconds
        // ahead once the nine hours are added. After the 0.8 seconds below, 306.2 are left, shown
        // as 5:06.
        common.uiGroupBattleTimer->SetEndTime(context.serverDateTime.ticks -
                                              (9 * 3600 - 307) * DateTime::TicksPerSecond);
        common.uiGroupBattleTimer->SetTimeToEnd();
        // Enabling has to come first, as `SetActive(true)` has no effect on a timer that is not
        // enabled.
        common.uiGroupBattleTimer->SetActiveEnabled(true);
        common.uiGroupBattlePointGauge->SetActiveEnabled(true);
        common.uiGroupBattleTimer->SetActive(true);
        common.uiGroupBattlePointGauge->SetActive(true);
        // Shows the field UI afresh after the battle state has changed. The same follows once the
        // battle is cleared.
        field().HideFieldUI();
        field().ShowFieldUI();
        // Both rounds use the same gauge, so the upright one needs a different total to have a
        // change to show.
        common.uiGroupBattlePointGauge->SetGauge(isUpright ? 2200 : 1200, 800);
        Pass(0.8f);
        TakePicture(*driver, "group_battle" + shape);
        EXPECT_TRUE(IsShown("5:06") && IsShown(GroupBattleMsgNo::GROUP_BATTLE_RANKING_SORT_PLAYER_TEAM));
        // Ends the battle, so that the quest title and the next round start without its widgets.
        common.uiGroupBattleTimer->SetActiveEnabled(false);
        common.uiGroupBattlePointGauge->SetActiveEnabled(false);
        context.groupBattleInfo.Clear();
        field().HideFieldUI();
        field().ShowFieldUI();

        const auto title = OpenTitle(QuestCategory::Sub, UIFieldQuestTitleType::Start);
        Pass(3);
        TakePicture(*driver, "quest" + shape);
        title->setDestroyImmediately();
    }
}

} // namespace
} // namespace game
