#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/PlayedMenu.h"

namespace game {
namespace {

class Salon : public PlayedMenu {
protected:
    Salon() : PlayedMenu("salon") {}
};

// The phone slept before the mirror. The field begins anew, as the player has to hear what every login tells.
TEST_F(Salon, LogsInAgainAfterACut) {
    Walk();
    main->field->sceneDirector.TransitionCharacterCreateMode(CharacterCreateType::BeautySalonForPlayer, false, false);
    const std::weak_ptr<Character> before = main->field->leaderCharacter;
    CharacterCreateMain& salon = *main->field->sceneList.characterCreate;
    WaitFor([&] { return salon.GetPage() && salon.GetPage()->IsControllable(); });
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::Disconnect));
    WaitFor([&] {
        if (main->field && main->field->GetState() == FieldState::CharacterCreateMode)
            GoOnCreating(*main->field->sceneList.characterCreate, *driver);
        return before.expired() && IsWalking();
    });
    Picture("walking");
}

} // namespace
} // namespace game
