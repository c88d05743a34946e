#pragma once

#include "engine/math/Vector.h"
#include "field/info/GroupFinderInfoList.h"
#include "net/field/NetworkControllerForField.h"

namespace game {

class Character;
class FieldMain;
class FieldNetworkReceiver;

// The network controller keeps some events until the right moment of a frame. An updater takes those of one kind out of
// their queue and hands them to the receiver. The field has one for each kind, and calls it only while it has a network
// controller; the battle has its own.
//
// Events that are no business of an updater are dropped. Where many can come at once, an Update stops after the time
// that the controller gives handlers, and goes on in the next frame.
class FieldNetworkUpdater {
public:
    FieldNetworkUpdater(FieldMain& field, FieldNetworkReceiver& netReceiver)
        : _field(field), _netReceiver(netReceiver) {}

protected:
    // Takes the oldest event to a handler of the receiver.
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

// Who comes, goes and moves; and it tells the server where the player is.
class FieldNetworkWalkUpdater : public FieldNetworkUpdater {
public:
    using FieldNetworkUpdater::FieldNetworkUpdater;
    void Update();

    void SendMove(engine::Vector3 position, float rotationY, MoveInterpolation moveMode);
    void SendMoveRegularInterval(const Character& player); // for every frame; sends now and then
    void SendMoveForTeleportation(engine::Vector3 position, float rotationY);

private:
    static constexpr float MovePacketInterval = 0.3f; // seconds of unscaled time

    template <auto pop, auto handler>
    void UpdateRun();

    float _nextTimeMoveSend = 0;
};

// The player's strength, and those who want to play together. Level-ups wait until a battle is over, and all behind
// them.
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

// For the battle, which says in each of its states what it wants next. Each takes nothing unless it is at the head.
class FieldNetworkBattleUpdater : public FieldNetworkUpdater {
public:
    using FieldNetworkUpdater::FieldNetworkUpdater;

    void UpdateBattleEntrant();
    void PassToEntrant(); // drops all events before the next entrant
    void UpdateBattleLeaving();
    void UpdateBattleSelect();
    void UpdateAction();

    // Each takes one event at a time.
    void UpdateActionFinished();
    void UpdateResurrectionChoices();
    void UpdateResurrectionChoicesReply();
    void UpdateRaidInformation();

    void UpdateExitBattle(); // drops all other events
    void Update();           // all of them

private:
    template <class Event>
    bool Take();
    template <class Event>
    void TakeRun();
};

// The group finder's events, in the field.
class FieldNetworkGroupFinderUpdater {
public:
    FieldNetworkGroupFinderUpdater(FieldMain& field, FieldNetworkReceiver& netReceiver);

    bool IsEventReceived() const;
    bool Update(); // true when it has opened something, or leads to another map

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
