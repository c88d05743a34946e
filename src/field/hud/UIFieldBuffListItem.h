#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>

namespace game {

class CustomText;
class FieldMessageResource;
struct AbilityEffectData;
struct TimedBuff;

// One of the things that a buff does.
struct UIFieldBuffData {
    const TimedBuff* buff = nullptr; // the player's own, whose time goes on
    const AbilityEffectData* abilityEffect = nullptr;
};

// A row of the buff list: what it does, and how much time is left.
class UIFieldBuffListItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 480, Height = 60;

    UIFieldBuffListItem(engine::RectTransform& parent, const FieldMessageResource& messages,
                        const LegacyUICreator& uiCreator);
    void SetData(const UIFieldBuffData& data, std::int32_t index);
    void UpdateBuffValue(); // updates the time that is left

private:
    const FieldMessageResource& _messages;
    UIFieldBuffData _data;
    LegacyUIRawImage _baseImage, _iconImage;
    engine::Ref<CustomText> _nameText, _timeText;
};

} // namespace game
