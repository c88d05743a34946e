#pragma once

#include "net/EventPacketQueue.h"

namespace game {

class NetworkClient;
struct ServerDestination;

// Performs the first request on a new connection, and receives its response. Call Start, then Update once a frame until
// the exchange is finished, and read the result. There is no result if the connection is lost, or if the response is
// invalid or times out.
class OpeningController {
public:
    virtual ~OpeningController() = default;

    void Update();
    bool IsFinished() const { return _step == Step::None; }
    void Destroy(); // closes the connection immediately

    EventPacketQueue receiveEventList; // received events; once finished, only those after the response to SendRequest

protected:
    void Start(NetworkClient& networkClient, const ServerDestination* server); // fails immediately if `server` is null
    NetworkClient& GetClient() const { return *_networkClient; }

private:
    enum class Step { None = 0, Connecting = 2, WaitPacket = 3 };

    virtual void SendRequest() = 0;
    virtual EventCode GetResponseCode() const = 0;
    virtual void TakeResponse() = 0;

    void UpdateConnecting();
    void UpdateWaitPacket();

    NetworkClient* _networkClient = nullptr;
    Step _step = Step::None;
};

} // namespace game
