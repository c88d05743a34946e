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

// The campaigns that run now: those whose times stand in the tables, and those that the server has told of. The event
// is null when the server hasn't answered or has refused.
std::vector<UICampaignItemData> CreateCampaignList(const CampaignListEvent* event, const FieldContext& context);

} // namespace game
