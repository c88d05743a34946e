#pragma once

#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"

#include <cstdint>

namespace game {

class CustomText;
class FieldMessageResource;
struct SkillData;

// Loads the icon of a skill, and shows it in `image`.
void ShowSkillIcon(std::int32_t skillId, LegacyUILoadedImage& image, UIResourceManager& icons);

// The costs and effects of a skill in numbers, next to its icon. Panels with skill details contain this, and must
// update it once per frame.
class LegacyUISkillValues {
public:
    LegacyUISkillValues(engine::RectTransform& parent, engine::Vector2 iconPosition,
                        const FieldMessageResource& message, const LegacyUICreator& uiCreator);
    LegacyUISkillValues(const LegacyUISkillValues&) = delete;

    void Show(const SkillData& skill, std::int32_t level);
    void Hide();
    void Update() { _iconImage.Update(_uiResourceManager); }

private:
    const FieldMessageResource& _message;
    UIResourceManager _uiResourceManager{1};
    LegacyUILoadedImage _iconImage;
    engine::Ref<CustomText> _readyTimeText, _castTimeText, _coolTimeText, _skillDamageRateText, _comboSkillTargetText;
};

} // namespace game
