#pragma once

#include "field/net/MenuEventReceiver.h"
#include "field/net/ReceiverFixture.h"
#include "net/field/EventFrames.h"
#include "net/field/FieldConnection.h"
#include "net/field/NetworkControllerForField.h"

namespace game {

// Provides a field that receives events from a server over the network, as in the client.
class DispatchTest : public ReceiverTest, protected FieldConnection {
protected:
    // A menu that records the events it receives.
    struct Menu : IScene, MenuEventReceiver {
        explicit Menu(std::vector<EventCode>& events) : taken(events) {}
        void OnRecvEvent(const EventPacketBase& event) override { taken.push_back(event.GetEventCode()); }
        void Destroy() override {}
        void Update() override {}
        bool IsFinished() override { return false; }

        std::vector<EventCode>& taken;
    };
    using Events = std::vector<EventCode>;

    DispatchTest() {
        context.sendBuffer = &requests;
        saveData.characterDatas[0].id = kPlayer;
        saveData.characterDatas[1].id = kPartner;
        Receive();
    }

    Events& Open(SceneSlotBase& slot) {
        Events& events = _events.emplace_back();
        slot.Set(std::make_unique<Menu>(events));
        return events;
    }

    NetworkControllerForField& Net() { return *field.netField; }
    // Delivers these events to the client as responses to requests of the open menus. Events that the client handles
    // later stay in the queues of Net().
    template <class... Packets>
    void Receive(const Packets&... events) {
        EventPacketQueue queue;
        AddEvents(queue, events...);
        Deliver(std::move(queue));
    }
    // Receives these events as from the network. Menus only get notifications, and responses to requests that they have
    // sent.
    template <class... Packets>
    void ReceiveNotification(const Packets&... events) {
        EventPacketQueue queue, heard;
        AddEvents(queue, events...);
        while (auto event = queue.PopEvent()) {
            client.peer->pendingRequests.Receive(*event);
            heard.Add(std::move(*event));
        }
        Deliver(std::move(heard));
    }

    NetworkCommandBuffer requests;

private:
    void Deliver(EventPacketQueue events) {
        field.netField = std::make_unique<NetworkControllerForField>(client, std::move(events));
        Net().Service(receiver);
        EXPECT_FALSE(Net().ErrorHasOccurred());
    }

    std::deque<Events> _events;
};

} // namespace game
