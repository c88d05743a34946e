#include "ui/widgets/LegacyUIUtil.h"

#include "app/const/BattleTypes.h"
#include "app/const/CommandEffectType.h"
#include "core/text/CharCode.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/CustomText.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIRawImageButton.h"

#include <algorithm>
#include <cmath>

namespace game {
namespace {

// Only a step from the edge itself goes around.
std::int32_t StepAlong(std::int32_t at, std::int32_t step, std::int32_t count, bool loop) {
    const std::int32_t next = at + step;
    if (next < 0)
        return loop && at == 0 ? count - 1 : 0;
    if (next >= count)
        return loop && at == count - 1 ? 0 : count - 1;
    return next;
}

} // namespace

std::int32_t LegacyUIUtil::GetItemIconByCommandEffectType(CommandEffectType type) {
    using Type = CommandEffectType;
    switch (type) {
        case Type::AddCureHitPoint:
        case Type::RateCureHitPoint:
            return 30;
        case Type::BuffId:
            return 32;
        case Type::DyeingId:
            return 34;
        case Type::ItemBoxId:
            return 35;
        case Type::GachaTicketId:
        case Type::ExhibitTicket:
        case Type::QuestTicket:
        case Type::HousingRoomBlueprint:
            return 36;
        case Type::Teleport:
            return 37;
        case Type::BeautySalonForPlayer:
        case Type::BeautySalonForPartner:
        case Type::PlayerRename:
        case Type::PartnerRename:
        case Type::OddEyeBeautySalonForPlayer:
        case Type::OddEyeBeautySalonForPartner:
            return 38;
        case Type::FishingBait:
            return 40;
        case Type::Fish:
            return 41;
        case Type::MiningTool:
            return 42;
        case Type::CasinoMedal:
            return 45;
        default:
            return -1;
    }
}

bool LegacyUIUtil::SetItemIcon(std::int32_t iconType, LegacyUIRawImage& image) {
    if (iconType < 0)
        return false;
    image.SetUVPixel(iconType % 10 * 48, 640 + iconType / 10 * 48, 48, 48);
    return true;
}

bool LegacyUIUtil::SetElementalIcon(ElementalType element, LegacyUIRawImage& image) {
    if (element < ElementalType::Fire || element > ElementalType::PrimaMateria)
        return false;
    image.SetUVPixel(144 + 32 * (static_cast<std::int32_t>(element) - 1), 368, 32, 32);
    return true;
}

bool LegacyUIUtil::SetCostIcon(CostIconType type, LegacyUIRawImage& image) {
    struct Place {
        std::int32_t x, y;
    };
    constexpr Place places[] = {{928, 472}, {896, 472}, {992, 472}, {960, 472},
                                {960, 504}, {408, 872}, {808, 400}, {840, 400}};
    if (type < CostIconType::Gem || type > CostIconType::FreePlatformPoint)
        return false;
    const auto [x, y] = places[static_cast<int>(type) - 1];
    image.SetUVPixel(x, y, 32, 32);
    return true;
}

void LegacyUIUtil::SetItemLockedIcon(bool locked, LegacyUIRawImage& image) {
    image.SetUVPixel(locked ? 352 : 296, 872, 56, 56);
}

float LegacyUIUtil::BlinkAnim(float t) { return std::cos(std::min(t, 1 - t) * 2.5132742f); }
float LegacyUIUtil::BackOutAnim(float t) { return (4 - (3 * t - 2) * (3 * t - 2)) / 3; }

void LegacyUIUtil::SetAlphaColor(engine::Graphic& graphic, float alpha) {
    engine::Color color = graphic.GetColor();
    color.a = alpha;
    graphic.SetColor(color);
}

void LegacyUIUtil::SetRGBColor(engine::Graphic& graphic, engine::Color color) {
    color.a = graphic.GetColor().a;
    graphic.SetColor(color);
}

std::unique_ptr<LegacyUIRawImageButton> LegacyUIUtil::CreateGeneralButton(
    const std::shared_ptr<const engine::Asset>& texture, const LegacyUICreator& uiCreator) {
    auto button = std::make_unique<LegacyUIRawImageButton>(uiCreator);
    button->SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
    button->baseImage.SetImage(texture);
    button->baseImage.SetUVPixel(111, 0, 48, 48);
    button->baseImage.SetNinePatchBorder(24, 24, 24, 24);
    button->baseImage.AddShadowComponent();
    button->baseImage.SetShadowColor(UIGlobal::SHADOW_COLOR);
    button->baseImage.SetShadowOffset(UIGlobal::SHADOW_OFFSET);
    button->SetTextColor(UIGlobal::IMAGE_COLOR_WHITE);
    button->SetTextShadowEnabled(true);
    button->SetTextShadowColor(UIGlobal::SHADOW_COLOR);
    button->SetTextShadowOffset(UIGlobal::SHADOW_OFFSET);
    button->SetSize(130, 56);
    button->SetColliderSize(160, 80);
    return button;
}

LegacyUIRawImage LegacyUIUtil::CreateBaseImage(LegacyUIRawImage::ImageType type,
                                               const std::shared_ptr<const engine::Asset>& texture,
                                               const LegacyUICreator& uiCreator) {
    LegacyUIRawImage image(type, uiCreator);
    image.SetImage(texture);
    image.SetUVPixel(425, 283, 18, 18);
    image.SetNinePatchBorder(8, 8, 8, 8);
    image.SetColor(UIGlobal::IMAGE_COLOR_BLACK);
    image.SetAlphaColor(UIGlobal::ALPHA_75);
    return image;
}

CustomText& LegacyUIUtil::CreateImproveText(const LegacyUICreator& uiCreator, bool isClipRect) {
    CustomText& text = isClipRect ? uiCreator.CreateClipRectText() : uiCreator.CreateText();
    text.SetAlignment(engine::TextAnchor::MiddleLeft);
    text.SetColor(UIGlobal::IMAGE_COLOR_WHITE);
    text.SetShadowEnabled(true);
    text.SetShadowOffset(UIGlobal::SHADOW_OFFSET);
    text.SetShadowColor(UIGlobal::SHADOW_COLOR);
    return text;
}

float LegacyUIUtil::GetTextScale(std::int32_t length, float width, std::int32_t fontSize) {
    const float scale = static_cast<float>(fontSize) / 22;
    return length < 1 ? scale : scale * std::min(width / (static_cast<float>(length) * 11), 1.f);
}
float LegacyUIUtil::GetSingleLineTextScale(std::string_view text, float width) {
    return GetTextScale(CharCode::GetStringLengthByte(text), width);
}
float LegacyUIUtil::GetMultiLineTextScale(std::string_view text, float width) {
    return GetTextScale(CharCode::GetStringLongestLineLengthByte(text), width);
}

std::int32_t LegacyUIUtil::CalcListInputMove(std::int32_t columns, std::int32_t count, std::int32_t index,
                                             std::int32_t lr, std::int32_t ud, bool xLoop, bool yLoop) {
    if (count <= 0 || (lr == 0 && ud == 0))
        return index;
    if (index < 0)
        return 0;
    const std::int32_t column = StepAlong(index % columns, lr, columns, xLoop);
    const std::int32_t row = StepAlong(index / columns, ud, (count + columns - 1) / columns, yLoop);
    return std::min(column + columns * row, count - 1);
}

void LegacyUIUtil::CalcVerticalListInputMove(std::int32_t columns, std::int32_t count, std::int32_t& index,
                                             std::int32_t lr, std::int32_t ud, bool xLoop, bool yLoop,
                                             std::int32_t& viewTop, std::int32_t viewCount) {
    if (lr == 0 || index < 0) {
        index = CalcVerticalListInputMove(columns, count, index, ud, yLoop);
        return;
    }
    if (columns > 1) {
        index = CalcVerticalListInputMove(1, count, index, lr > 0 ? 1 : -1, xLoop);
        return;
    }
    const std::int32_t top = std::clamp(viewTop + lr, 0, std::max(count - viewCount, 0));
    const bool turned = top != viewTop;
    index = CalcVerticalListInputMove(1, count, index, turned ? top - viewTop : lr, xLoop && !turned);
    viewTop = top;
}

std::int32_t LegacyUIUtil::CalcListViewTop(std::int32_t columns, std::int32_t viewTop, std::int32_t viewCount,
                                           std::int32_t index, std::int32_t cursorOffset) {
    const std::int32_t row = index / columns;
    if (row < viewTop + cursorOffset)
        return std::max(row - cursorOffset, 0);
    return std::max(viewTop, row + cursorOffset - viewCount + 1);
}

} // namespace game
