#include "field/FieldMain.h"
#include "field/net/FieldNetworkReceiver.h"
#include "net/message/social/PartyMessages.h"

namespace game {

// Matching: players who wait to fight together.

void FieldNetworkReceiver::OnRecvMatchingStartEvent(const MatchingStartEvent& event) {
    _field.matchingInfo.MatchingStart(event.type);
}

void FieldNetworkReceiver::OnRecvMatchingChangedEvent(const MatchingChangedEvent&) {}

void FieldNetworkReceiver::OnRecvMatchingResultEvent(const MatchingResultEvent&) {
    _field.matchingInfo.MatchingAbort();
}

} // namespace game
