#pragma once

#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstddef>
#include <cstdint>
#include <vector>

namespace game {

class CustomText;
class FieldMessageResource;
class MasterDatas;
class SaveData;
class UICanvas;

// Shows the name of one of the player's own characters at the upper right, with arrows to switch to the others. The
// owner polls it:
//
//     if (_name.GetPushedFlag()) {
//         _name.UpdateCurrentCharacter();
//         Show(_name.GetCurrentCharacterId());
//     }
class LegacyUIEquipCharacterName final : public LegacyUIObjectBase {
public:
    static constexpr float Width = 400, Height = 88;

    LegacyUIEquipCharacterName(UICanvas& uiCanvas, const FieldMessageResource& message,
                               const LegacyUICreator& uiCreator, const MasterDatas& masterDatas,
                               const SaveData& saveData);

    void LocateObjects();          // extends the background to the right edge of the screen
    void UpdateCurrentCharacter(); // switches to the character that the player has selected
    bool GetPushedFlag() const { return _leftButton.GetPushedFlag() || _rightButton.GetPushedFlag(); }
    std::int32_t GetCurrentCharacterId() const;
    void TotalizedEnableStatedChanged(bool enabled);
    void UpdateAnimation();

private:
    void SetCurrentCharacter(std::size_t index);

    const FieldMessageResource& _message;
    const MasterDatas& _masterDatas;
    const SaveData& _saveData;
    LegacyUIRawImage _baseImageLeft, _baseImageRight, _nameBaseImage;
    LegacyUIRawImageButton _leftButton, _rightButton;
    engine::Ref<CustomText> _nameText, _jobNameText, _jobLevelText;
    std::vector<std::int32_t> _characterIds; // never empty
    std::size_t _currentCharacterIndex = 0;
    float _currentAnimTime = 0;
};

} // namespace game
