/*
 * Shows a raid's remaining time as minutes and seconds beside a clock image, updating text and
 * colour once the whole second changes.
 */
#include "battle/ui/LegacyUIBattleRaidTimeLimit.h"

#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/text/CustomText.h"

#include <utility>

namespace game {
namespace {

constexpr std::int32_t kLastMinutes = 3;

} // namespace

LegacyUIBattleRaidTimeLimit::LegacyUIBattleRaidTimeLimit(engine::RectTransform& parent,
                                                         const LegacyUICreator& uiCreator)
    : LegacyUIBattleCaption(parent, uiCreator, 140, engine::TextAnchor::MiddleRight) {
    // Attached to the background, so it follows the caption without a member of its own.
    LegacyUIRawImage clock(LegacyUIRawImage::ImageType::Normal, uiCreator);
    clock.SetParent(_baseImage.GetRectTransform());
    clock.SetPart(UIResource::COMMON_2, 280, 944, 40, 40);
    clock.SetPosition(-42, 0);
}

void LegacyUIBattleRaidTimeLimit::SetTimeLimit(float seconds) {
    const auto whole = static_cast<std::int32_t>(seconds);
    // Stores the new second and compares the old one in a single step.
    if (whole == std::exchange(_timeLimit, whole))
        return;
    SetText(TextUtil::GetTimeStringMS(whole / 60, whole % 60));
    // Whole minutes are compared, so 180 seconds is still white and 179 turns orange.
    _text->SetColor(whole / 60 < kLastMinutes ? engine::Color(engine::Color32(255, 120, 60, 255))
                                              : engine::Color::White());
}

} // namespace game
