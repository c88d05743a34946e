/*
 * Updates a character's avatar, waits over several frames until it has loaded, and hands the
 * result to the menu's preview. Start makes the request, and Update then polls the loader and the
 * preview until neither holds it back.
 */
#include "menus/status/StatusMenuLoadCharacterCommand.h"

#include "character/avatar/UpdateAvatar.h"
#include "character/load/CharacterLoader.h"
#include "character/runtime/Character.h"
#include "data/player/SaveData.h"
#include "menus/preview/LegacyUICharacterLoadAndGesture.h"
#include "menus/status/StatusMenuContext.h"

#include <utility>

namespace game {

StatusMenuLoadCharacterCommand::StatusMenuLoadCharacterCommand(const StatusMenuContext& context,
                                                               LegacyUICharacterLoadAndGesture& view,
                                                               std::shared_ptr<Character> target,
                                                               std::function<void()> finish)
    : _menuContext(context), _characterLoadAndGesture(view), _target(std::move(target)), _finish(std::move(finish)) {}

void StatusMenuLoadCharacterCommand::Start() {
    ICommand::Start();
    const FieldContext& field = _menuContext.fieldContext;
    field.updateAvatar->UpdateHumanAvatarByCharacter(_target, true, *field.masterDatas, *field.saveData,
                                                     *field.userData);
}

void StatusMenuLoadCharacterCommand::Update() {
    const FieldContext& field = _menuContext.fieldContext;
    // The test of IsRun keeps a stopped command from calling its callback a second time.
    if (!IsRun() || field.characterLoader->IsLoading(*_target))
        return;
    // The player can switch characters during the load. The preview is then left to the new
    // character, but the command still ends and calls back.
    if (_target == _menuContext.currentCharacter) {
        // False leaves the command running, so the next Update tries again.
        if (!_characterLoadAndGesture.LoadModel(_target, *field.saveData, *field.characterManager))
            return;
        if (_target->IsModelReady()) {
            _characterLoadAndGesture.InitModel(*_target);
            _characterLoadAndGesture.Resize();
            _target->SetHeadVisible(
                Character::IsHeadVisibleByConfig(*_target, field.saveData->configData.GetHeadAvatarVisibleType()));
        }
    }
    // The command is already stopped when the callback runs.
    ICommand::Stop();
    if (_finish)
        _finish();
}

} // namespace game
