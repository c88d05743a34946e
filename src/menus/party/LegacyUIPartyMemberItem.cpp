#include "menus/party/LegacyUIPartyMemberItem.h"

#include "core/const/msgno/PartyMenuMsgNo.h"
#include "core/message/Message.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "net/message/social/PartyMessages.h"
#include "ui/menuwidgets/itemlist/LegacyUITallRow.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

constexpr auto memberLeft = RectTransformAnchor::Top | RectTransformAnchor::Left;
constexpr engine::Vector2 memberExplanationSize{352, 66};

} // namespace

LegacyUIPartyMemberItem::LegacyUIPartyMemberItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                                 UIResourceManager& icons, const Message& message)
    : LegacyUITableViewItemBase(parent),
      _icons(icons),
      _message(message),
      _baseImage(*rectTransform, LegacyUITallRow::GetPlate(), uiCreator),
      _lineImage(*rectTransform, LegacyUITallRow::GetLine(), uiCreator),
      _button(*rectTransform, uiCreator),
      _lastLoginImage(*rectTransform,
                      {.type = LegacyUIRawImage::ImageType::ClipRect,
                       .slot = UIPreset::GetLocalizeTexture(),
                       .anchor = memberLeft,
                       .position = {302, -36},
                       .size = {80, 32}},
                      uiCreator),
      _roleImage(*rectTransform,
                 {.type = LegacyUIRawImage::ImageType::ClipRect,
                  .slot = UIPreset::GetLocalizeTexture(),
                  .part = {336, 256, 48, 32},
                  .anchor = memberLeft,
                  .position = {32, -35},
                  .size = {48, 32}},
                 uiCreator),
      _iconImage(*rectTransform,
                 {.type = LegacyUIRawImage::ImageType::ClipRect,
                  .anchor = memberLeft,
                  .position = {80, -35},
                  .size = {50, 50}},
                 uiCreator) {
    const auto place = [&](const LabelLayout& layout) -> CustomText& {
        return CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform, layout);
    };
    const engine::Color color = UIPreset::GetNormalTextColor();
    _userNameText = place({.anchor = memberLeft, .position = {174, -36}, .size = {132, 22}, .color = color});
    CustomTextExtension::SetPlain(*_userNameText);
    _userIdText = place({.anchor = RectTransformAnchor::Top | RectTransformAnchor::Right,
                         .position = {-94, -41},
                         .size = {132, 22},
                         .alignment = engine::TextAnchor::UpperRight,
                         .color = color});
    _explanationText = place(
        {.anchor = memberLeft, .position = {19, -55}, .size = memberExplanationSize, .pivot = {0, 1}, .color = color});
    SetSize(Width, Height);
}

void LegacyUIPartyMemberItem::SetData(const UIPartyMemberItemData& row) {
    _userNameText->SetText(row.characterName);
    CustomTextExtension::FitScaleByTextWidth(*_userNameText);
    _userIdText->SetText(TextUtil::Replace(_message.GetMessage(PartyMenuMsgNo::PARTY_MENU_MSG_MEMBER_USER_ID),
                                           std::to_string(row.characterId)));
    CustomTextExtension::FitScaleByTextWidth(*_userIdText);
    _explanationText->SetText(
        TextUtil::Replace(_message.GetMessage(PartyMenuMsgNo::PARTY_MENU_MSG_MEMBER_USER_EXPLANATION), row.jobName,
                          std::to_string(row.jobLevel), row.mapName));
    CustomTextExtension::FitScaleByTextSize(*_explanationText, memberExplanationSize);
    _iconImage.Show(TextUtil::GetJobIconFilename(row.jobId), {}, _icons);
    SetLastLoginTime(row.logOutMinute);
    _roleImage.SetActive(row.roleType == PartyRoleType::Leader);
    SetButtonType(row.buttonType);
    SetSelectCursor(false);
}

// Shows an icon for the time since the last logout. The sprite sheet contains the icons from top to bottom, by
// increasing time.
void LegacyUIPartyMemberItem::SetLastLoginTime(std::int32_t logOutMinute) {
    constexpr std::int32_t hour = 60, day = 24 * hour;
    // Minimum number of minutes since the logout for the second and each further icon.
    constexpr std::int32_t first[] = {hour + 1, day, 7 * day, 30 * day};
    std::int32_t mark = 0;
    for (const std::int32_t minutes : first)
        mark += logOutMinute >= minutes;
    if (logOutMinute < 1)
        _lastLoginImage.SetUVPixel(592, 232, 80, 32);
    else
        _lastLoginImage.SetUVPixel(816, 104 + 32 * mark, 80, 32);
}

void LegacyUIPartyMemberItem::SetButtonType(UIPartyMemberItemData::ButtonType type) {
    using Type = UIPartyMemberItemData::ButtonType;
    switch (type) {
        case Type::Invisible:
            return _button.Hide();
        case Type::Leave:
            return _button.Show(_message.GetMessage(PartyMenuMsgNo::PARTY_MENU_MSG_MEMBER_LEAVE), true);
        case Type::Remove:
            return _button.ShowRed(_message.GetMessage(PartyMenuMsgNo::PARTY_MENU_MSG_MEMBER_REMOVE));
        case Type::Change:
            return _button.Show(_message.GetMessage(PartyMenuMsgNo::PARTY_MENU_MSG_MEMBER_CHANGE));
    }
}

void LegacyUIPartyMemberItem::SetSelectCursor(bool show) {
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR : engine::Color::White());
}

} // namespace game
