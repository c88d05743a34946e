/*
 * Builds a dialog with the name and ID of a new follower. StartForFollower replaces any earlier
 * dialog, and the scene then runs until that dialog is closed.
 */
#include "menus/community/CommunityConfirm.h"

#include "core/const/msgno/FriendListMenuMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "field/info/InviteLists.h"

namespace game {

void CommunityConfirm::StartForFollower(const FieldContext& context, const CommunityFollowerInfo& follower) {
    const Message& texts = context.messageResource->friendListMenuMessage;
    _dialog.emplace(context);
    // The name is player input, so its tags are escaped before it goes into the message.
    _dialog->ShowMessage(texts.GetMessage(FriendListMenuMsgNo::COMMUNITY_ALERT_NEW_FOLLOWER_TITLE),
                         TextUtil::Replace(texts.GetMessage(FriendListMenuMsgNo::COMMUNITY_ALERT_NEW_FOLLOWER_MESSAGE),
                                           TextUtil::EscapeTags(follower.name), std::to_string(follower.partnerId)),
                         {});
}

} // namespace game
