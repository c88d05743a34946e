#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>

namespace game {

class CustomText;
class FieldMessageResource;
struct AbilityEffectData;
struct TimedBuff;

// One of the effects of a buff.
struct UIFieldBuffData {
    const TimedBuff* buff = nullptr; // owned by the player's data, which updates its time
    const AbilityEffectData* abilityEffect = nullptr;
};

// A row of the buff list: an effect and its remaining time.
class UIFieldBuffListItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 480, Height = 60;

    UIFieldBuffListItem(engine::RectTransform& parent, const FieldMessageResource& messages,
                        const LegacyUICreator& uiCreator);
    void SetData(const UIFieldBuffData& data, std::int32_t index);
    void UpdateBuffValue(); // updates the remaining time

private:
    const FieldMessageResource& _messages;
    UIFieldBuffData _data;
    LegacyUIRawImage _baseImage, _iconImage;
    engine::Ref<CustomText> _nameText, _timeText;
};

} // namespace game
