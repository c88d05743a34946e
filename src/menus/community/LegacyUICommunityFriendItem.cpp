#include "menus/community/LegacyUICommunityFriendItem.h"

#include "core/const/msgno/FriendListMenuMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "menus/community/UICommunityFriendListData.h"
#include "net/ServerTime.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {

LegacyUICommunityFriendItem::LegacyUICommunityFriendItem(engine::RectTransform& parent,
                                                         const LegacyUICreator& uiCreator, const FieldContext& context)
    : LegacyUIMoodItem(parent, context),
      _unReadImage(*rectTransform,
                   {.type = LegacyUIRawImage::ImageType::ClipRect,
                    .slot = UIPreset::GetCommonTexture(),
                    .part = {848, 360, 40, 40},
                    .anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                    .position = {23, -32},
                    .size = {40, 40}},
                   uiCreator),
      _unReadText(CreateText({.anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                              .position = {22, -31},
                              .size = {44, 22},
                              .alignment = engine::TextAnchor::MiddleCenter})) {
    _unReadText->SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
}

void LegacyUICommunityFriendItem::SetData(const UICommunityFriendListData& row) {
    const bool isFriend = row.friendState == FriendState::Friend;
    ShowPerson(row.Name, row.PartnerID);
    ShowMood(row.MoodMsg);
    ShowFriendState(_friendStateImage, row.friendState);
    SetUnReadNum(isFriend ? row.UnReadMsgNum : 0);
    _lastLoginImage.SetActive(isFriend);
    if (row.LoginState == UICommunityFriendListData::LoginStatus::Login)
        _lastLoginImage.SetUVPixel(592, 232, 80, 32);
    else
        ShowTimeSince(_lastLoginImage,
                      ServerTime::ServerTimeToLocalTime(_context.serverDateTime).ticks - row.LastPlayDate.ticks);
    if (row.FriendID == UICommunityFriendListData::TutorialId)
        _button.Hide();
    else
        _button.Show(
            _context.messageResource->friendListMenuMessage.GetMessage(FriendListMenuMsgNo::FRIEND_POPUP_BUTTON_TITLE));
}

void LegacyUICommunityFriendItem::SetUnReadNum(std::int32_t count) {
    _unReadImage.SetActive(count > 0);
    _unReadText->SetActive(count > 0);
    _unReadText->SetText(std::to_string(count));
    CustomTextExtension::FitScaleByTextWidth(*_unReadText);
}

} // namespace game
