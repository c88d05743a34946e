#pragma once

#include "menus/quest/LimitTime.h"

#include <vector>

namespace game {

struct CampaignData;
struct CampaignListEvent;
struct FieldContext;

struct UICampaignItemData {
    const CampaignData* campaignData = nullptr;
    LimitTime limitTime{};
};

// Returns the current campaigns: those scheduled in the master data, and those reported by the server. The event is
// null if the server hasn't responded or has refused.
std::vector<UICampaignItemData> CreateCampaignList(const CampaignListEvent* event, const FieldContext& context);

} // namespace game
