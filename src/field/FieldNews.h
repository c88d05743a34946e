#pragma once

#include "data/player/save/TopicLists.h"
#include "menus/advertising/TopicRequests.h"
#include "menus/campaign/CampaignMenuResult.h"

#include <string>

namespace game {

class FieldMain;

// Shows the pages with news and campaigns after login, and handles their links once they have closed. Each function
// returns whether it has opened something.
class FieldNews {
public:
    explicit FieldNews(FieldMain& field);

    bool ShowTopics();
    bool UpdateAdvertisingTransition();
    bool UpdateCampaignTransition();

    TopicRequests topicRequests;
    AdvertisingResultType advertisingResult = AdvertisingResultType::NONE; // the link chosen on the closed page
    std::string advertisingQuery;
    CampaignMenuResult campaignResult; // the link of the chosen campaign

private:
    FieldMain& _field;
};

} // namespace game
