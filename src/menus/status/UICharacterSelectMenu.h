#pragma once

#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <cstdint>
#include <vector>

namespace game {

struct StatusMenuContext;

// A round button for each of the player's own characters, with a badge for player or partner. The selected character is
// bright, the others are faded.
class UICharacterSelectMenu {
public:
    static constexpr float Width = 348, Height = 72;

    UICharacterSelectMenu(engine::RectTransform& parent, const StatusMenuContext& context);
    void Destroy() { _animObject.Destroy(); }

    void SetSelect(std::int32_t index);
    std::int32_t GetPushedIndex() const; // -1 for none
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); }
    void SetActive(bool active) { _animObject.SetActive(active); }
    void SetEnableControl(bool enabled);
    void TotalizedEnableStatedChanged(bool enabled); // buttons disabled with SetEnableControl stay disabled

private:
    struct UICharacterSelectButton {
        LegacyUIRawImageButton iconButton;
        LegacyUIRawImage nameImage;
    };

    LegacyUIAnimationObjectNew _animObject;
    std::vector<UICharacterSelectButton> _buttons; // by the character's index in the party
};

} // namespace game
