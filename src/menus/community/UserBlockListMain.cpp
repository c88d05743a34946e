/*
 * Shows the players that the user has blocked as rows in a community menu page. The constructor
 * wires up the choice callback and fills the list once; UpdateList can be called again whenever
 * the block list changes. Choosing a row hands that player's id and name to the menu, which opens
 * the friend popup.
 */
#include "menus/community/UserBlockListMain.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FriendListMenuMsgNo.h"
#include "data/player/UserData.h"
#include "data/text/TextUtil.h"
#include "menus/community/CommunityMenuMain.h"
#include "menus/community/FriendMenuData.h"

namespace game {
namespace {

using BlockNo = FriendListMenuMsgNo;

// Each hint names a message table and a message number instead of holding text, so the table can
// be a compile-time constant.
constexpr MenuButtonHints::List blockHints{
    {LegacyUIMenuInputButtonHintType::MenuConfirm, &FieldMessageResource::friendListMenuMessage,
     BlockNo::COMMUNITY_BLOCK_LIST_ITEM_BUTTON},
    {LegacyUIMenuInputButtonHintType::MenuBack, &FieldMessageResource::commonMessage,
     CommonMsgNo::COMMON_MSG_MENU_BACK}};

} // namespace

void LegacyUIUserBlockItem::SetData(const BlockListDataElement& row) {
    ShowPerson(row.Name, row.PartnerId);
    _button.ShowRed(
        _context.messageResource->friendListMenuMessage.GetMessage(BlockNo::COMMUNITY_BLOCK_LIST_ITEM_BUTTON));
}

UserBlockListMain::UserBlockListMain(CommunityMenuMain& menu, MenuOverlay& overlay)
    : CommunityListPage(menu, overlay, BlockNo::COMMUNITY_BLOCK_LIST_TITLE, BlockNo::COMMUNITY_BLOCK_LIST_EMPTY) {
    _list.onChosen = [this](const BlockListDataElement& row) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        _menu.OpenFriendPopup({.CharacterId = row.PartnerId, .Name = row.Name});
    };
    UpdateList();
}

// The counter shows the number of blocked players against the upper limit, and both it and the
// rows come from the same user data, so they agree.
void UserBlockListMain::UpdateList() {
    const UserBlockListData& blocked = _context.userData->blockList;
    _list.GetWindow().SetCount(
        TextUtil::CommonFraction(static_cast<std::int32_t>(blocked.blockList.size()), blocked.BlockUpperLimit));
    ShowRows(blocked.blockList);
}

MenuButtonHints::List UserBlockListMain::GetHints() const { return blockHints; }

} // namespace game
