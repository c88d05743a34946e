/*
 * Queues a shared copy of each present, which a holder can keep after its removal.
 */
#include "field/info/SurpriseItemPresentList.h"

#include "net/message/item/TradeMessages.h"

namespace game {

void SurpriseItemPresentList::Add(const SurpriseItemPresentInfoEvent& present) {
    _presents.push_back(std::make_shared<SurpriseItemPresentInfoEvent>(present));
}

} // namespace game
