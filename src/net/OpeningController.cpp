#include "net/OpeningController.h"

#include "net/NetworkClient.h"
#include "net/PeerConnection.h"
#include "net/packet/NetworkWriter.h"

namespace game {

void OpeningController::Start(NetworkClient& networkClient, const ServerDestination* server) {
    _networkClient = &networkClient;
    _step = Step::None; // the previous exchange may have been interrupted
    receiveEventList.Clear();
    if (!server)
        return;
    networkClient.Connect(*server);
    _step = Step::Connecting;
}

void OpeningController::Update() {
    if (_step == Step::Connecting)
        UpdateConnecting();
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
        } catch (const NetworkWriteError&) { // a name or token that can't be serialized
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
    peer.Await();
    peer.ReceiveBuffer(receiveEventList);
    peer.FlushSendBuffer();
    while (receiveEventList.PeekEvent() && receiveEventList.PeekEventCode() != GetAnswerCode())
        receiveEventList.PopEvent();   // skip events before the response
    if (!receiveEventList.PeekEvent()) // if the response never arrives, the connection times out
        return;
    TakeAnswer();
    _step = Step::None;
}

void OpeningController::Destroy() {
    if (_networkClient)
        _networkClient->Destroy();
    _step = Step::None;
}

} // namespace game
