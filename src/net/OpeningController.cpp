#include "net/OpeningController.h"

#include "net/NetworkClient.h"
#include "net/PeerConnection.h"
#include "net/packet/NetworkWriter.h"

namespace game {

void OpeningController::Start(NetworkClient& networkClient, const ServerDestination* server) {
    _networkClient = &networkClient;
    _step = Step::None; // the exchange before may have been left in the middle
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
        } catch (const NetworkWriteError&) { // a name or a token that no message can carry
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
        receiveEventList.PopEvent();   // events that aren't the answer are of no use yet
    if (!receiveEventList.PeekEvent()) // if the answer never comes, the connection ends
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
