#include "menus/community/LegacyUICommunityItemBase.h"

#include "core/util/DateTime.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "net/message/social/FriendMessages.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

constexpr auto communityUpperLeft = RectTransformAnchor::Top | RectTransformAnchor::Left;

} // namespace

LegacyUICommunityItemBase::LegacyUICommunityItemBase(engine::RectTransform& parent, const FieldContext& context)
    : LegacyUITableViewItemBase(parent),
      _context(context),
      _baseImage(*rectTransform,
                 {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {512, 88, 56, 56},
                  .border = {24, 24, 24, 24},
                  .size = {Width, 140}},
                 *context.uiCreator),
      _lineImage(*rectTransform,
                 {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {536, 496, 24, 8},
                  .border = {8, 0, 8, 0},
                  .position = {0, 17},
                  .size = {424, 8}},
                 *context.uiCreator),
      _nameText(CreateText({.anchor = communityUpperLeft,
                            .position = {108, -33},
                            .size = {132, 22},
                            .alignment = engine::TextAnchor::MiddleCenter})),
      _idText(CreateText({.anchor = RectTransformAnchor::Top | RectTransformAnchor::Right,
                          .position = {-98, -29},
                          .size = {132, 22},
                          .alignment = engine::TextAnchor::UpperLeft})),
      _button(*rectTransform, *context.uiCreator) {
    SetSize(Width, Height);
}

CustomText& LegacyUICommunityItemBase::CreateText(const LabelLayout& layout) const {
    CustomText& text = CustomTextExtension::Place(_context.uiCreator->CreateClipRectText(), *rectTransform, layout);
    text.SetColor(UIPreset::GetNormalTextColor());
    CustomTextExtension::SetPlain(text);
    return text;
}

LegacyUIRawImage LegacyUICommunityItemBase::CreateTag(float y) const {
    return {*rectTransform,
            {.type = LegacyUIRawImage::ImageType::ClipRect,
             .slot = UIPreset::GetLocalizeTexture(),
             .anchor = communityUpperLeft,
             .position = {227, y},
             .size = {80, 32}},
            *_context.uiCreator};
}

void LegacyUICommunityItemBase::ShowPerson(std::string_view name, std::int32_t characterId, std::int32_t idText) {
    _nameText->SetText(name);
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    _idText->SetText(TextUtil::Replace(_context.messageResource->friendListMenuMessage.GetMessage(idText),
                                       std::to_string(characterId)));
    CustomTextExtension::FitScaleByTextWidth(*_idText);
    SetSelectCursor(false);
}

void LegacyUICommunityItemBase::SetSelectCursor(bool show) {
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR : engine::Color::White());
}

void LegacyUICommunityItemBase::ShowFriendState(LegacyUIRawImage& tag, FriendState state) {
    if (state != FriendState::Refused) // refused friends are about to be removed from the list
        tag.SetUVPixel(480, 992 - 32 * (static_cast<std::int32_t>(state) - 1), 80, 32);
}

void LegacyUICommunityItemBase::ShowTimeSince(LegacyUIRawImage& tag, std::int64_t ticks) {
    const std::int32_t y = ticks >= 30 * DateTime::TicksPerDay  ? 232
                           : ticks >= 7 * DateTime::TicksPerDay ? 200
                           : ticks >= DateTime::TicksPerDay     ? 168
                           : ticks > DateTime::TicksPerHour     ? 136
                                                                : 104;
    tag.SetUVPixel(816, y, 80, 32);
}

LegacyUIMoodItem::LegacyUIMoodItem(engine::RectTransform& parent, const FieldContext& context)
    : LegacyUICommunityItemBase(parent, context),
      _friendStateImage(CreateTag(-18)),
      _lastLoginImage(CreateTag(-40)),
      _moodMsgText(CreateText({.anchor = communityUpperLeft,
                               .position = {162, -88},
                               .size = {286, 66},
                               .alignment = engine::TextAnchor::UpperLeft})) {
    CustomTextExtension::SetLineHeight(*_moodMsgText, 22);
    engine::TextSettings settings = _moodMsgText->GetSettings();
    settings.horizontal = engine::HorizontalWrap::Wrap;
    settings.vertical = engine::VerticalWrap::Truncate;
    _moodMsgText->SetSettings(settings);
}

void LegacyUIMoodItem::ShowMood(std::string_view mood) { _moodMsgText->SetText(mood); }

} // namespace game
