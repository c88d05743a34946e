#pragma once

#include "engine/math/Vector.h"
#include "field/info/GroupFinderInfoList.h"
#include "net/field/NetworkControllerForField.h"

namespace game {

class Character;
class FieldMain;
class FieldNetworkReceiver;

// The network controller queues some events until a suitable moment of the frame. An updater takes events of one kind
// out of their queue and passes them to the receiver. The field has one updater for each kind, and calls it only while
// it has a network controller; the battle has its own.
//
// Events that an updater doesn't handle are dropped. Where many can arrive at once, Update stops when the time limit of
// the controller's handlers is reached, and continues in the next frame.
class FieldNetworkUpdater {
public:
    FieldNetworkUpdater(FieldMain& field, FieldNetworkReceiver& netReceiver)
        : _field(field), _netReceiver(netReceiver) {}

protected:
    // Passes the oldest event to a handler of the receiver.
    template <auto handler>
    void Deliver(EventPacketQueue& queue);

    FieldMain& _field;
    FieldNetworkReceiver& _netReceiver;
};

class FieldNetworkChatUpdater : public FieldNetworkUpdater {
public:
    using FieldNetworkUpdater::FieldNetworkUpdater;
    void Update();
};

// Handles arrivals, departures and movement, and sends the player's position to the server.
class FieldNetworkWalkUpdater : public FieldNetworkUpdater {
public:
    using FieldNetworkUpdater::FieldNetworkUpdater;
    void Update();

    void SendMove(engine::Vector3 position, float rotationY, MoveInterpolation moveMode);
    void SendMoveRegularInterval(const Character& player); // call in every frame; sends at intervals
    void SendMoveForTeleportation(engine::Vector3 position, float rotationY);

private:
    static constexpr float MovePacketInterval = 0.3f; // seconds, unscaled

    template <auto pop, auto handler>
    void UpdateRun();

    float _nextTimeMoveSend = 0;
};

// Handles events about the player's parameters and parties. Level-ups wait until a battle is over, and block the events
// behind them.
class FieldNetworkPartyUpdater : public FieldNetworkUpdater {
public:
    using FieldNetworkUpdater::FieldNetworkUpdater;
    void Update();

private:
    void TakeStatus();
};

class FieldNetworkDealingUpdater : public FieldNetworkUpdater {
public:
    using FieldNetworkUpdater::FieldNetworkUpdater;
    void Update();
};

class FieldNetworkDuelUpdater : public FieldNetworkUpdater {
public:
    using FieldNetworkUpdater::FieldNetworkUpdater;
    void Update();
};

// Handles the events of a battle. In each of its states, the battle calls the function for the expected event, which
// only handles the event at the head of the queue.
class FieldNetworkBattleUpdater : public FieldNetworkUpdater {
public:
    using FieldNetworkUpdater::FieldNetworkUpdater;

    void UpdateBattleEntrant();
    void PassToEntrant(); // drops events before the next BattleEntrantEvent, but handles RaidInformationEvent
    void UpdateBattleLeaving();
    void UpdateBattleSelect();
    void UpdateAction();

    // These functions handle at most one event per call.
    void UpdateActionFinished();
    void UpdateResurrectionChoices();
    void UpdateResurrectionChoicesReply();
    void UpdateRaidInformation();

    void UpdateExitBattle(); // handles ExitBattleEvent, and drops all other events
    void Update();           // handles all kinds of events

private:
    template <class Event>
    bool Take();
    template <class Event>
    void TakeRun();
};

// Handles the group finder's events in the field.
class FieldNetworkGroupFinderUpdater {
public:
    FieldNetworkGroupFinderUpdater(FieldMain& field, FieldNetworkReceiver& netReceiver);

    bool IsEventReceived() const;
    bool Update(); // returns true if it has opened a popup, or if the player leaves the map

private:
    class GroupFinderEventReceiver : public IGroupFinderEventReceiver {
    public:
        explicit GroupFinderEventReceiver(FieldNetworkReceiver& receiver) : netReceiver(receiver) {}
        bool OnRecvGroupFinderEvent(const GroupFinderEvent& event) override;

    private:
        FieldNetworkReceiver& netReceiver;
    };

    GroupFinderInfoList& groupFinderInfoList;
    GroupFinderEventReceiver groupFinderReceiver;
};

} // namespace game
