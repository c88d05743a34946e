#include "menus/community/LegacyUIComebackMailItem.h"

#include "core/const/msgno/FriendListMenuMsgNo.h"
#include "core/util/DateTime.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "net/message/social/FriendMessages.h"
#include "ui/panel/UIPreset.h"

namespace game {

LegacyUIComebackMailItem::LegacyUIComebackMailItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                                   const FieldContext& context)
    : LegacyUIMoodItem(parent, context),
      _selectedImage(*rectTransform,
                     {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
                      .slot = UIPreset::GetCommonTexture(),
                      .part = {736, 88, 56, 56},
                      .border = {24, 24, 24, 24},
                      .size = {Width, 140}},
                     uiCreator) {
    ShowFriendState(_friendStateImage, FriendState::Friend);
    // Always use the tag for a month or more, since all listed friends have been inactive for a long time.
    ShowTimeSince(_lastLoginImage, 30 * DateTime::TicksPerDay);
}

void LegacyUIComebackMailItem::SetData(const UIComebackMailData& row) {
    ShowPerson(row.name, row.characterId);
    ShowMood(row.mood);
    _selectedImage.SetActive(row.selected);
    _button.Show(_context.messageResource->friendListMenuMessage.GetMessage(
                     row.selected ? FriendListMenuMsgNo::COMEBACK_MAIL_LIST_BUTTON_CANCEL
                                  : FriendListMenuMsgNo::COMEBACK_MAIL_LIST_BUTTON_SELECT),
                 row.selected);
}

} // namespace game
