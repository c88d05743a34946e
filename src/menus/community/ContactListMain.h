#pragma once

#include "data/player/social/UserContactListData.h"
#include "menus/community/CommunityPage.h"
#include "menus/community/LegacyUIUserContactItem.h"
#include "ui/menuwidgets/sortfilter/SocialSortFilters.h"

namespace game {

// Lists players recently met.
class ContactListMain final : public CommunityListPage<ContactListDataElement, LegacyUIUserContactItem> {
public:
    ContactListMain(CommunityMenuMain& menu, MenuOverlay& overlay);
    ~ContactListMain() override;

    void UpdateList(); // rebuilds all rows from the player's data

    // CommunityPage
    void Update() override;
    MenuButtonHints::List GetHints() const override;
    void OnContext2() override { OpenSort(); }

private:
    void OpenSort();

    UserContactListSortType _sortType = UserContactListSortType::LastPlayTimeDesc;
    std::unique_ptr<LegacyUISortFilterCommunityContact> _sortPopup; // created lazily
};

} // namespace game
