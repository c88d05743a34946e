#include "data/master/event/MasterCampaignData.h"

namespace game {

MasterCampaignData::MasterCampaignData() : MasterTable(1) {}

} // namespace game
