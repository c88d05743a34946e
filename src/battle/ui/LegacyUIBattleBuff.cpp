/*
 * A table row that shows the icon, name and remaining count of one status effect. UIBattleBuffData
 * reduces an effect to its type, its value and one number, whatever ends the effect. SetBuff()
 * compares this with the data of its previous call, rebuilds the icon and name only when they
 * differ, and updates the number every time.
 */
#include "battle/ui/LegacyUIBattleBuff.h"

#include "battle/BattleStatusEffectList.h"
#include "battle/ui/UIBattleBuffIconType.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Texture.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/NumberImage.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <cmath>

namespace game {
namespace {

constexpr std::int32_t kBuffIconSize = 32, kCountDigits = 8;

// The unit of the result depends on `removeType`: time, actions or, for all remaining types, the
// damage count.
std::int32_t GetRemaining(const BattleStatusEffectInfo& effect) {
    switch (effect.removeType) {
        case BattleStatusEffectRemoveType::Time:
            // Rounded up, so that an effect with 0.2 left still shows 1, and 0 appears only when
            // the time is over.
            return static_cast<std::int32_t>(std::ceil(effect.time));
        case BattleStatusEffectRemoveType::ActionCount:
            return effect.actionCount;
        default:
            return effect.damagedCount;
    }
}

} // namespace

UIBattleBuffData::UIBattleBuffData(const BattleStatusEffectInfo& effect)
    : type(effect.type), value(effect.value), remaining(GetRemaining(effect)) {}

LegacyUIBattleBuff::LegacyUIBattleBuff(engine::RectTransform& parent, const FieldMessageResource& message,
                                       const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _iconImage(LegacyUIRawImage::ImageType::ClipRect, uiCreator),
      _nameText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                           {.anchor = RectTransformAnchor::Left | RectTransformAnchor::Top,
                                            .position = {32, -2},
                                            .size = {176, 22},
                                            .pivot = {0, 1},
                                            .alignment = engine::TextAnchor::UpperLeft,
                                            .fontSize = 15})),
      _timeImage(uiCreator.CreateNumberClipRectRawImage()) {
    SetSize(Width, Height);
    _iconImage.SetParent(*rectTransform);
    _iconImage.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Top);
    _iconImage.SetPosition(16, -16);
    _iconImage.SetImage(UIResource::getResource(UIResource::COMMON_BUFF));
    const auto digits = UIResource::getResource(UIResource::COMMON_NUMBER);
    _timeImage->GetTransform().SetParent(&*rectTransform, false);
    RectTransformExtension::SetAnchor(_timeImage->GetRectTransform(),
                                      RectTransformAnchor::Right | RectTransformAnchor::Top);
    _timeImage->GetRectTransform().SetSizeDelta({64, 16});
    _timeImage->GetRectTransform().SetAnchoredPosition({-46, -30});
    _timeImage->GetTransform().SetLocalScale({1.5f, 1.5f, 1});
    _timeImage->SetTexture(std::dynamic_pointer_cast<const engine::Texture>(digits));
    UIResource::setGraphicAlphaSplitMaterial(digits.get(), true, *_timeImage);
    _timeImage->SetBaseSize({16, 16});
    _timeImage->SetDigit(kCountDigits);
}

void LegacyUIBattleBuff::SetBuff(const UIBattleBuffData& data) {
    // The first call finds no data and fills everything. `remaining` is left out of the comparison
    // because neither the icon nor the name depends on it.
    if (!_buffData || _buffData->type != data.type || _buffData->value != data.value) {
        const auto cell = static_cast<std::int32_t>(GetBuffType(data.type, data.value));
        // The sheet has 16 icons per row. Cell 35, for example, is in column 3 of row 2, which
        // gives the pixel position (96, 64).
        _iconImage.SetUVPixel(kBuffIconSize * (cell % 16), kBuffIconSize * (cell / 16), kBuffIconSize, kBuffIconSize);
        _iconImage.SetSize(kBuffIconSize, kBuffIconSize);
        _nameText->SetText(GetBuffName(data.type, data.value, _message.fieldMessage));
        CustomTextExtension::FitScaleByTextWidth(*_nameText);
    }
    // Stored only after the comparison above, which would otherwise compare the new data with
    // itself.
    _buffData = data;
    // Picks one of three rows of digits, 16 pixels apart like the digit height: 31 or more uses
    // 384, 11 to 30 uses 400, and 10 or less uses 416. The limits are the same for time, actions
    // and damage counts.
    _timeImage->SetBaseUV({0, data.remaining > 30 ? 384.f : data.remaining > 10 ? 400.f : 416.f});
    _timeImage->SetValue(data.remaining);
}

} // namespace game
