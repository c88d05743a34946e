/*
 * Lays out a cost display from fixed offsets and fits its name plate to the text. The constructor
 * places everything at the origin, SetPosition moves all parts together, and SetLabel fills in the
 * texts, resizes the plate and decides which images show. Each of the two keeps the plate's right
 * edge in place relative to the label, so they can be called in either order.
 */
#include "ui/menuwidgets/cost/LegacyUIBoxGachaInformationCostLabel.h"

#include "core/text/CharCode.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

using CostImage = LegacyUIRawImage::ImageType;

constexpr engine::Vector2 nameSize{286, 22};
constexpr float nameX = 60, titleHeight = 40;

} // namespace

LegacyUIBoxGachaInformationCostLabel::LegacyUIBoxGachaInformationCostLabel(engine::RectTransform& parent,
                                                                           const LegacyUICreator& uiCreator)
    : _coseBaseImage(parent,
                     {.type = CostImage::NinePatch,
                      .slot = UIPreset::GetCommonTexture(),
                      .part = {832, 328, 16, 24},
                      .border = {0, 0, 8, 0},
                      .size = {200, titleHeight}},
                     uiCreator),
      _coseBaseTitleImage(parent,
                          {.type = CostImage::NinePatch,
                           .slot = UIPreset::GetCommonTexture(),
                           .part = {800, 328, 24, 24},
                           .border = {8, 0, 8, 0},
                           .size = {90, titleHeight}},
                          uiCreator),
      _costIcon(parent, {.slot = UIPreset::GetCommonTexture(), .part = {896, 472, 32, 32}, .size = {40, 40}},
                uiCreator) {
    // Both texts extend to the left of their position, because the pivot x of 1 puts that position
    // at their right edge.
    const auto createText = [&](engine::Vector2 size, engine::Vector2 pivot) {
        CustomText& text = CustomTextExtension::Place(uiCreator.CreateText(), parent,
                                                      {.size = size,
                                                       .pivot = pivot,
                                                       .alignment = engine::TextAnchor::MiddleRight,
                                                       .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
        text.SetOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
        text.SetOutlineEnabled(true);
        return engine::Ref<CustomText>(text);
    };
    _costName = createText(nameSize, {1, 0.5f});
    _costCount = createText({120, 22}, {1, 0.5f});
    SetPosition(0, 0);
}

void LegacyUIBoxGachaInformationCostLabel::SetPosition(float x, float y) {
    _coseBaseImage.SetPosition(x + 131, y);
    // The position is the centre of the plate, so half its current width is subtracted to keep its
    // right edge at x + 68, 8 beyond the end of the name.
    _coseBaseTitleImage.SetPosition(x + nameX + 8 - _coseBaseTitleImage.GetSize().x / 2, y);
    _costIcon.SetPosition(x + 32, y);
    _costName->SetPosition(x + nameX, y);
    _costCount->SetPosition(x + 220, y);
}

void LegacyUIBoxGachaInformationCostLabel::SetLabel(CostIconType costIconType, std::string_view costName,
                                                    std::string_view costCount) {
    constexpr float characterWidth = 11;
    // The minimum of 3 keeps the plate from shrinking too far for a very short or empty name.
    const std::int32_t length = std::max(CharCode::GetStringLengthByte(costName), 3);
    const float scale = LegacyUIUtil::GetTextScale(length, nameSize.x);
    _costName->SetText(costName);
    _costName->GetTransform().SetLocalScale({scale, scale, scale});
    _costCount->SetText(costCount);
    // The right edge is read before SetSize changes the width. With the label at x = 0, a length
    // of 3 and a scale of 1, right is 68, width is 3 * 11 + 16 = 49 and the new centre is 43.5, so
    // only the left edge moves.
    const float right = _coseBaseTitleImage.GetPosition().x + _coseBaseTitleImage.GetSize().x / 2;
    const float width = static_cast<float>(length) * characterWidth * scale + 16;
    _coseBaseTitleImage.SetSize(width, titleHeight);
    _coseBaseTitleImage.SetPosition(right - width / 2, _coseBaseTitleImage.GetPosition().y);
    const bool hasIcon = LegacyUIUtil::SetCostIcon(costIconType, _costIcon);
    _costIcon.SetActive(hasIcon);
    // The plate is shown only if there is no icon, and an empty count hides both backgrounds.
    _coseBaseTitleImage.SetActive(!hasIcon && !costCount.empty());
    _coseBaseImage.SetActive(!costCount.empty());
}

} // namespace game
