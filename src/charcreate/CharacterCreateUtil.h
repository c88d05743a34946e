#pragma once

#include "charcreate/CharacterCreateLook.h"
#include "core/util/RectTransformExtension.h"

#include <cstdint>
#include <functional>
#include <string>

namespace engine {
class Transform;
}

namespace game {

class CharacterCreateModel;
class HumanAvatarData;
class LegacyUIButton;
class LegacyUICharacterCreateButtons;
class LegacyUICharacterCreateSideButtons;
class LegacyUICharacterCreateSliders;
class LegacyUICreator;
class LegacyUIFade;
class LegacyUIScrollButtons;
class LegacyUISlider;
struct CharacterCreateWardrobe;

struct CharacterCreateUtil {
    // These copy the appearance from or to a model, except for clothes. Faces and hairs are wardrobe indices.
    static void StoreAvatarData(const CharacterCreateModel& model, HumanAvatarData& look);
    static void ApplyAvatarData(CharacterCreateModel& model, const HumanAvatarData& look);
    // Copies an appearance, and converts the IDs of its face and hairs to wardrobe indices.
    static HumanAvatarData CopyAvatarData(const HumanAvatarData& from, const CharacterCreateWardrobe& wardrobe);

    // Converts a colour to the format of HumanAvatarData; all slider values survive the round trip.
    static engine::Color32 ToLookColor(engine::Color color);
    // Components are from 0 to 1; alpha, the gloss, is kept. The result is rounded to a storable colour.
    static engine::Color HSVToRGB(engine::Color hsv);
    // `value` is a slider value. `index`: 0 for hue, 1 for saturation, 2 for value, 3 for gloss.
    static std::string GetHSVColorValueText(float value, std::int32_t index);

    static LegacyUIFade& CreateFade(engine::Transform& parent, const LegacyUICreator& uiCreator);

    // These lay out panels. `select` is called with the index of the chosen button, for touch and keyboard input.
    using Select = std::function<void(std::int32_t index)>;
    static void InitButton(LegacyUIButton& button, std::int32_t index, const Select& select);
    static void InitSideButtons(LegacyUICharacterCreateSideButtons& window, const Select& select);
    static void InitGrid(LegacyUICharacterCreateButtons& window, RectTransformAnchor anchor, engine::Vector2 size,
                         engine::Vector2 margin, std::int32_t column, std::int32_t fontSize, const Select& select);
    static void InitButtons(LegacyUIScrollButtons& window, const Select& select);
    // The view tag of each slider is its row.
    using GetSliderRange = std::function<CharacterCreateRange(std::int32_t row)>;
    using ValueChanged = std::function<void(LegacyUISlider& slider)>;
    static void InitSliders(LegacyUICharacterCreateSliders& window, const GetSliderRange& getRange,
                            const ValueChanged& valueChanged);
    static void InitSlider(LegacyUISlider& slider, CharacterCreateRange range, const ValueChanged& valueChanged);
};

} // namespace game
