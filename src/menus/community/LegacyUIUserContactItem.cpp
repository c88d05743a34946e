#include "menus/community/LegacyUIUserContactItem.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/FriendListMenuMsgNo.h"
#include "data/player/social/UserContactListData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "net/ServerTime.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {

LegacyUIUserContactItem::LegacyUIUserContactItem(engine::RectTransform& parent, const LegacyUICreator&,
                                                 const FieldContext& context)
    : LegacyUICommunityItemBase(parent, context),
      _lastLoginImage(CreateTag(-36)),
      _contactType(CreateText({.position = {-192, -2},
                               .size = {286, 22},
                               .pivot = {0, 0.5f},
                               .alignment = engine::TextAnchor::MiddleLeft})) {}

void LegacyUIUserContactItem::SetData(const ContactListDataElement& row) {
    const FieldMessageResource& messages = *_context.messageResource;
    const Message& texts = messages.friendListMenuMessage;
    ShowPerson(row.Name.empty() ? messages.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_UNKNOWN_NAME) : row.Name,
               row.PartnerId, FriendListMenuMsgNo::COMMUNITY_CONTACT_LIST_ITEM_ID);
    ShowTimeSince(_lastLoginImage,
                  ServerTime::ServerTimeToUtcTime(_context.serverDateTime).ticks - row.lastPlayTime.ticks);
    _contactType->SetText(
        texts.GetMessage(FriendListMenuMsgNo::COMMUNITY_CONTACT_TYPE_BATTLE + static_cast<std::int32_t>(row.Type)));
    CustomTextExtension::FitScaleByTextWidth(*_contactType);
    _button.Show(texts.GetMessage(FriendListMenuMsgNo::COMMUNITY_CONTACT_LIST_ITEM_BUTTON));
}

} // namespace game
