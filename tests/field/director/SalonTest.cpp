#include "app/GlobalData.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "data/player/GameConfigData.h"
#include "data/rules/housing/HousingUtility.h"
#include "field/FieldMain.h"
#include "field/Guest.h"
#include "field/director/FieldSceneDirector.h"
#include "field/housing/HousingManager.h"
#include "menus/MenuFixture.h"

namespace game {
namespace {

class BeautySalon : public MenuFixture {
protected:
    BeautySalon() : MenuFixture("salon") {}
};

// If the connection is lost while the player uses the mirror at home, for example because the device was suspended, the
// client restarts the field afterwards: it needs the data that the server sends at login.
TEST_F(BeautySalon, RestartsTheFieldAfterALostConnection) {
    Walk();
    main->field->MapChangeForHousingRoom(main->field->fieldContext.saveData->GetPlayer().id, 0,
                                         HousingUtility::ENTRANCE_PORTAL_ID);
    Wait([&] { return main->field->housingManager->IsActive() && IsWalking(); });
    main->field->sceneDirector.TransitionCharacterCreateMode(CharacterCreateType::BeautySalonForPlayer, false, false);
    const std::weak_ptr<Character> before = main->field->leaderCharacter;
    CharacterCreateMain& salon = *main->field->sceneList.characterCreate;
    Wait([&] { return salon.GetPage() && salon.GetPage()->IsControllable(); });
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::Disconnect));
    Wait([&] {
        if (main->field && main->field->GetState() == FieldState::CharacterCreateMode)
            GoOnCreating(*main->field->sceneList.characterCreate, *driver);
        return before.expired() && IsWalking();
    });
    Picture("walking");
}

// The field restarts after the lost connection, and reports that the server refuses the login.
TEST_F(BeautySalon, ReturnsToTitleWhenReconnectionIsRefused) {
    Walk();
    main->field->sceneDirector.TransitionCharacterCreateMode(CharacterCreateType::BeautySalonForPlayer, false, false);
    CharacterCreateMain& salon = *main->field->sceneList.characterCreate;
    Wait([&] { return salon.GetPage() && salon.GetPage()->IsControllable(); });

    const TempFolder empty;
    const server::LocalWorld stranger({.assets = engine::Paths::GetData() + "/../world/assets", .data = empty.Path()});
    GameConfigData& config = *GlobalData::gameConfigData;
    config.ClearGameServer();
    config.AddGameServer({stranger.GetGameHost(), NetworkProtocol::Tcp});
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::Disconnect));
    Wait([&] {
        if (main->field->GetState() == FieldState::CharacterCreateMode)
            GoOnCreating(*main->field->sceneList.characterCreate, *driver);
        return main->field->GetState() == FieldState::ErrorAlertMode;
    });
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return main->GetState() == GameMain::StateId::Title; });
}

// The client must receive all chat messages that arrive while the salon is open, even while it saves the new
// appearance.
TEST_F(BeautySalon, ReceivesChatMessages) {
    Walk();
    FieldMain& field = *main->field;
    Guest tom(world, "tom");
    const std::int32_t player = field.fieldContext.saveData->GetPlayer().id;
    std::vector<std::string> lines;
    field.sceneDirector.TransitionCharacterCreateMode(CharacterCreateType::BeautySalonForPlayer, false, false);
    CharacterCreateMain& salon = *field.sceneList.characterCreate;
    Wait([&] { return salon.GetPage() && salon.GetPage()->IsControllable(); });
    Wait([&] {
        if (field.GetState() != FieldState::CharacterCreateMode)
            return IsWalking();
        GoOnCreating(*field.sceneList.characterCreate, *driver);
        if (lines.size() < 40) {
            tom->requests.SendChat(ChatType::Tell, lines.emplace_back("Word " + std::to_string(lines.size())), player);
            tom->Finish();
        }
        return false;
    });
    for (const std::string& line : lines)
        EXPECT_TRUE(
            std::ranges::any_of(field.fieldContext.saveData->chatLogMessages.records,
                                [&](const LogWindowMessage& each) { return each.msg.find(line) != std::string::npos; }))
            << line;
}

} // namespace
} // namespace game
