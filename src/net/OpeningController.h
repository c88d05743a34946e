#pragma once

#include "net/EventPacketQueue.h"

namespace game {

class NetworkClient;
struct ServerDestination;

// The exchange that a fresh connection begins with: one request and its answer. Start it, update it once a frame until
// it is finished, and read what came. There is no result when the connection ended before, or the answer was broken or
// didn't come in time.
class OpeningController {
public:
    virtual ~OpeningController() = default;

    void Update();
    bool IsFinished() const { return _step == Step::None; }
    void Destroy(); // ends the connection at once

    EventPacketQueue receiveEventList; // also what came behind the answer

protected:
    void Start(NetworkClient& networkClient, const ServerDestination* server); // null: fails at once
    NetworkClient& GetClient() const { return *_networkClient; }

private:
    enum class Step { None = 0, Connecting = 2, WaitPacket = 3 };

    virtual void SendRequest() = 0;
    virtual EventCode GetAnswerCode() const = 0;
    virtual void TakeAnswer() = 0;

    void UpdateConnecting();
    void UpdateWaitPacket();

    NetworkClient* _networkClient = nullptr;
    Step _step = Step::None;
};

} // namespace game
