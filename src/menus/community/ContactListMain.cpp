#include "menus/community/ContactListMain.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FriendListMenuMsgNo.h"
#include "data/player/SaveData.h"
#include "data/text/TextUtil.h"
#include "menus/community/CommunityMenuMain.h"
#include "menus/community/FriendMenuData.h"

#include <algorithm>

namespace game {
namespace {

using ContactNo = FriendListMenuMsgNo;
using ContactHint = LegacyUIMenuInputButtonHintType;

constexpr MenuButtonHints::List contactHints{
    {ContactHint::MenuConfirm, &FieldMessageResource::friendListMenuMessage,
     ContactNo::COMMUNITY_CONTACT_LIST_ITEM_BUTTON},
    {ContactHint::MenuBack, &FieldMessageResource::commonMessage, CommonMsgNo::COMMON_MSG_MENU_BACK},
    {ContactHint::MenuContext2, &FieldMessageResource::friendListMenuMessage,
     ContactNo::FRIEND_LIST_MENU_MSG_LIST_SORT}};

} // namespace

ContactListMain::ContactListMain(CommunityMenuMain& menu, MenuOverlay& overlay)
    : CommunityListPage(menu, overlay, ContactNo::COMMUNITY_CONTACT_LIST_TITLE,
                        ContactNo::COMMUNITY_CONTACT_LIST_EMPTY) {
    _list.onChosen = [this](const ContactListDataElement& row) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        _menu.OpenFriendPopup({.CharacterId = row.PartnerId, .Name = row.Name});
    };
    _list.GetWindow().CreateButtons(1);
    AddButton(0, ContactNo::FRIEND_LIST_MENU_MSG_LIST_SORT, 148);
    UpdateList();
}

ContactListMain::~ContactListMain() {
    if (_sortPopup)
        _sortPopup->Destroy();
}

void ContactListMain::UpdateList() {
    std::vector<ContactListDataElement> rows = _context.saveData->contactListData.contactList;
    const bool isNewestFirst = _sortType == UserContactListSortType::LastPlayTimeDesc;
    std::ranges::stable_sort(rows, [=](const ContactListDataElement& a, const ContactListDataElement& b) {
        return isNewestFirst ? a.lastPlayTime.ticks > b.lastPlayTime.ticks
                             : a.lastPlayTime.ticks < b.lastPlayTime.ticks;
    });
    _list.GetWindow().SetCount(
        TextUtil::CommonFraction(static_cast<std::int32_t>(rows.size()), UserContactListData::ContactUpperLimit));
    ShowRows(std::move(rows));
}

void ContactListMain::Update() {
    if (!_list.IsAnimation() && IsPushed(0))
        OpenSort();
}

void ContactListMain::OpenSort() {
    MakePopup(_sortPopup);
    _sortPopup->OpenSortMode(_sortType);
    _overlay.OpenSortFilter(*_sortPopup, [this] {
        _sortType = static_cast<UserContactListSortType>(_sortPopup->GetSelectedType());
        UpdateList();
        ShowBeginning();
    });
}

MenuButtonHints::List ContactListMain::GetHints() const { return contactHints; }

} // namespace game
