/*
 * Runs one request and its response as a small state machine that Update advances from Connecting
 * to WaitPacket and then to None. Failures end in None too, so IsFinished doesn't tell whether the
 * exchange succeeded; only the results stored by TakeResponse do.
 */
#include "net/OpeningController.h"

#include "net/NetworkClient.h"
#include "net/PeerConnection.h"
#include "net/packet/NetworkWriter.h"

namespace game {

void OpeningController::Start(NetworkClient& networkClient, const ServerDestination* server) {
    _networkClient = &networkClient;
    _step = Step::None; // cancel the previous request if it is still pending
    receiveEventList.Clear();
    if (!server)
        return;
    networkClient.Connect(*server);
    _step = Step::Connecting;
}

void OpeningController::Update() {
    if (_step == Step::Connecting)
        UpdateConnecting();
    // Deliberately not an else: if UpdateConnecting has just sent the request, waiting begins in
    // the same call.
    if (_step == Step::WaitPacket)
        UpdateWaitPacket();
}

void OpeningController::UpdateConnecting() {
    PeerConnection& peer = *_networkClient->peer;
    peer.Receive();
    peer.FlushSendBuffer();
    if (peer.Connected()) {
        try {
            SendRequest();
            _step = Step::WaitPacket;
        } catch (const NetworkWriteError&) { // the request contains a name or token that can't be serialized
            peer.Disconnect();
            _step = Step::None;
        }
    } else if (!peer.IsConnect()) {
        _step = Step::None;
    }
}

void OpeningController::UpdateWaitPacket() {
    PeerConnection& peer = *_networkClient->peer;
    if (!peer.Connected()) {
        _step = Step::None;
        return;
    }
    // Must come before ReceiveBuffer, whose timeout check consumes this mark, and must be repeated
    // in each frame to keep the waiting time running.
    peer.ExpectEvent();
    peer.ReceiveBuffer(receiveEventList);
    peer.FlushSendBuffer();
    while (receiveEventList.PeekEvent() && receiveEventList.PeekEventCode() != GetResponseCode())
        receiveEventList.PopEvent();   // skip events before the response
    if (!receiveEventList.PeekEvent()) // keep waiting: PeerConnection handles the timeout
        return;
    TakeResponse();
    _step = Step::None;
}

void OpeningController::Destroy() {
    // The client is null until Start has been called, so Destroy also works on an unused
    // controller.
    if (_networkClient)
        _networkClient->Destroy();
    _step = Step::None;
}

} // namespace game
