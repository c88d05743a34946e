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

// The campaigns that run now: those of which the tables know when, and those that the server has told. Null when it
// hasn't.
std::vector<UICampaignItemData> CreateCampaignList(const CampaignListEvent* event, const FieldContext& context);

} // namespace game
