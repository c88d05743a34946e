#pragma once

#include "menus/presentbox/BoxMenu.h"

namespace game {

struct InventoryUpdateEvent;
struct SortIdEvent;
struct TemporaryRewardBoxContentParameter;
struct TemporaryRewardBoxParameter;
enum class TemporaryRewardBoxResult;

// Rewards that found no room in the bag. They wait only for a while.
class TemporaryRewardBoxMenuMain final : public BoxMenu {
public:
    ~TemporaryRewardBoxMenuMain() override;

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);
    void StartForAddRewardNotification(const FieldContext& fieldContext); // first tells that there is something new

private:
    std::int32_t GetTitle() const override;
    std::string GetAlertTitle() const override { return GetText(GetTitle()); }
    void Begin() override;
    void RequestPage(const Page& page) override;
    void SendReceive() override;
    bool AddsUpItems() const override { return true; }
    bool StaysOpen() override;

    void ConfirmAddReward();
    Row MakeRow(const TemporaryRewardBoxContentParameter& reward) const;
    std::string CreateExplanation(const TemporaryRewardBoxContentParameter& reward) const;
    std::string CreateLimitTime(const TemporaryRewardBoxContentParameter& reward) const;
    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvTemporaryRewardBox(const SortIdEvent& event);
    void OnRecvList(const TemporaryRewardBoxParameter& box);
    void OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event);
    void EndReceivingWithResult(TemporaryRewardBoxResult result);

    bool _isNotification = false;   // the list isn't open yet
    bool _isClosing = false;        // the server says how many are left
    bool _isPartlyReceived = false; // by what is being received
};

} // namespace game
