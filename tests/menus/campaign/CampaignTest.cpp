#include "data/master/event/MasterCampaignData.h"
#include "menus/MenuFixture.h"
#include "menus/campaign/CampaignMenuMain.h"

namespace game {
namespace {

class Campaigns : public MenuFixture {
protected:
    Campaigns() : MenuFixture("campaign") {}

    void OpenCampaigns() {
        main->field->sceneDirector.TransitionCampaignMenuMode();
        WaitFor([&] { return IsShown("ガリックの炉、絶好調"); });
        Pass();
    }
    void Choose(std::string_view name) {
        driver->Tap({driver->FindText("行く")->x, driver->FindText(name)->y - 42});
        Pass();
    }
};

TEST_F(Campaigns, LeadToWhatTheyAreAbout) {
    Walk();
    OpenCampaigns();
    Picture("list");
    Choose("ガリックの炉、絶好調");
    WaitFor([&] { return main->field->GetState() == FieldState::BlacksmithMode; });
    Pass(120);
    Picture("smith");
    TapText("閉じる");
    Wait([&] { return IsWalking(); });

    OpenCampaigns();
    Choose("腕ならし、ごほうび２倍");
    WaitFor([&] { return IsShown("ひとこと、どうぞ"); });
    Picture("mission");
    TapText("閉じる");
    Wait([&] { return IsWalking(); });
}

TEST_F(Campaigns, AreWorkedWithAKeyboard) {
    using engine::KeyCode;
    Walk();
    KeyedMenu<CampaignMenuMain> menu(main->field->sceneList.campaignMenu, *this);
    menu->Start(main->field->fieldContext, InputControlType::Keyboard);
    menu.Await("ガリックの炉、絶好調");
    Picture("keys");
    menu.Press(KeyCode::Return);
    menu.Update(120);
    EXPECT_TRUE(menu->IsFinished());
    EXPECT_EQ(menu->GetResult().resultCategory, CampaignCategory::EquipBuildUpProbUp);
}

} // namespace
} // namespace game
