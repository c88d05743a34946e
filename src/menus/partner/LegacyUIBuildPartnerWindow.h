#pragma once

#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <array>
#include <cstdint>
#include <string_view>

namespace game {

class CustomText;
struct CharacterStatusBaseParameter;
struct FieldContext;
struct PartnerBuildData;

// Shows the total status bonus of the partner's build-ups, and how many more are possible. The player can collapse the
// window to see more of the partner.
class LegacyUIBuildPartnerWindow final {
public:
    static constexpr float Width = 560, Height = 290;

    enum class StatusType { Build, LimitBreak }; // which number the headline shows

    explicit LegacyUIBuildPartnerWindow(const FieldContext& context);
    void Destroy() { _animObject.Destroy(); }

    // Also hides the changes that UpdateAddStatus has shown.
    void UpdateStatus(const PartnerBuildData& build, StatusType type);
    void UpdateAddStatus(const CharacterStatusBaseParameter& added); // shows these changes beside the current values
    void SetActiveWindow(bool open);
    bool IsOpen() const { return _windowImage.IsActive(); }
    bool GetOpenCloseButtonPushedFlag() const { return _openCloseButton.GetPushedFlag(); }

    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); }
    void SetEnableControl(bool enabled) { _openCloseButton.SetEnableControl(enabled); }
    void StartOpenAnimation() { _animObject.StartOpenAnimation(); }
    void StartCloseAnimation() { _animObject.StartCloseAnimation(); }
    bool IsAnimation() const { return _animObject.IsAnimation(); }

private:
    // The displayed values, two in each row.
    enum ValueType : std::size_t { HitPoint, TotalPower, Attack, Defense, MagicAttack, MagicDefense, Max };
    using Values = std::array<std::int32_t, Max>;
    struct Cell {
        engine::Ref<CustomText> value, change;
    };

    Values GetValues(const CharacterStatusBaseParameter& parameter) const;
    CustomText& CreateText(engine::Vector2 position, float width, engine::TextAnchor alignment) const;

    const FieldContext& _context;
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIRawImage _windowImage; // the background; parent of all elements except the button
    engine::Ref<CustomText> _mainStatus;
    std::array<Cell, Max> _cells;
    LegacyUIRawImageButton _openCloseButton;
};

} // namespace game
