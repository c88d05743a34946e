#pragma once

#include "data/player/save/TopicLists.h"
#include "menus/advertising/TopicRequests.h"
#include "menus/campaign/CampaignMenuResult.h"

#include <string>

namespace game {

class FieldMain;

// The pages with news and campaigns that greet the player, and where they lead once they have closed. Each function
// answers whether it has opened something.
class FieldNews {
public:
    explicit FieldNews(FieldMain& field);

    bool ShowTopics();
    bool UpdateAdvertisingTransition();
    bool UpdateCampaignTransition();

    TopicRequests topicRequests;
    AdvertisingResultType advertisingResult = AdvertisingResultType::NONE; // where the closed page leads
    std::string advertisingQuery;
    CampaignMenuResult campaignResult; // where the chosen campaign leads

private:
    FieldMain& _field;
};

} // namespace game
