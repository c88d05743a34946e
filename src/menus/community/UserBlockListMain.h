/*
 * Declares the page of blocked players and its row type; the list page template creates the rows
 * and the page supplies their data.
 */
#pragma once

#include "data/player/social/UserBlockListData.h"
#include "menus/community/CommunityPage.h"
#include "menus/community/LegacyUICommunityItemBase.h"

namespace game {

class LegacyUIUserBlockItem final : public LegacyUICommunityItemBase {
public:
    LegacyUIUserBlockItem(engine::RectTransform& parent, const LegacyUICreator&, const FieldContext& context)
        : LegacyUICommunityItemBase(parent, context) {}

    // The red button carries the same message as the page's confirm hint, so a change to that text
    // affects both.
    void SetData(const BlockListDataElement& row);
};

// Lists blocked players.
class UserBlockListMain final : public CommunityListPage<BlockListDataElement, LegacyUIUserBlockItem> {
public:
    UserBlockListMain(CommunityMenuMain& menu, MenuOverlay& overlay);

    void UpdateList(); // rebuilds all rows from the player's data

    // CommunityPage
    void Update() override {}
    MenuButtonHints::List GetHints() const override;
};

} // namespace game
