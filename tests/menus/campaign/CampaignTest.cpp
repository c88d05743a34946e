/*
 * Checks that choosing a campaign leads to the menu it advertises, by touch and by keyboard. The
 * touch test goes through the field's director and returns to walking after each menu. The
 * keyboard test runs the campaign menu itself and reads the result it hands back.
 */
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/event/MasterCampaignData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "menus/MenuFixture.h"
#include "menus/campaign/CampaignMenuMain.h"

namespace game {
namespace {

class Campaigns : public MenuFixture {
protected:
    Campaigns() : MenuFixture("campaign") {}

    static const std::string& GetTitle(std::int32_t id) {
        return GlobalData::masterDatas->masterCampaignData->GetById(id)->title;
    }
    void OpenCampaigns() {
        main->field->sceneDirector.TransitionCampaignMenuMode();
        Await(GetTitle(1));
        Pass();
    }
    void Choose(const Label& name) {
        // Every row has the same button text, so the search supplies just the column, and the
        // title supplies the row. The button lies 42 below its title: a title at 400 is tapped at
        // 358.
        driver->Tap({FindText(FieldMsgNo::FIELD_CAMPAIGN_MENU_MSG_MOVE_BUTTON)->x, FindText(name)->y - 42});
        Pass();
    }
};

TEST_F(Campaigns, OpenTheirMenus) {
    Walk();
    OpenCampaigns();
    Picture("list");
    Choose(GetTitle(1));
    Wait([&] { return main->field->GetState() == FieldState::BlacksmithMode; });
    Pass(120);
    Picture("smith");
    TapText(closeText);
    Wait([&] { return IsWalking(); });

    OpenCampaigns();
    Choose(GetTitle(2));
    // The mission menu is recognised by the name of the first achievement record.
    Await(GlobalData::masterDatas->masterMissionAchievementData->records[0].name);
    Picture("mission");
    TapText(closeText);
    Wait([&] { return IsWalking(); });
}

TEST_F(Campaigns, CanBeUsedWithKeyboard) {
    using engine::KeyCode;
    Walk();
    // The menu is started here without the director, so its result can be read directly after it
    // finishes.
    KeyedMenu<CampaignMenuMain> menu(main->field->sceneList.campaignMenu, *this);
    menu->Start(main->field->fieldContext, InputControlType::Keyboard);
    menu.Await(GetTitle(1));
    Picture("keys");
    // No arrow key comes before this, so Return takes the entry that is selected at the start.
    menu.Press(KeyCode::Return);
    menu.Update(120);
    EXPECT_TRUE(menu->IsFinished());
    EXPECT_EQ(menu->GetResult().resultCategory, CampaignCategory::EquipBuildUpProbUp);
}

} // namespace
} // namespace game
