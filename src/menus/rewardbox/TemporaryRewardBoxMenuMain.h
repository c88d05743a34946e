#pragma once

#include "menus/presentbox/BoxMenu.h"

namespace game {

struct InventoryUpdateEvent;
struct SortIdEvent;
struct TemporaryRewardBoxContentParameter;
struct TemporaryRewardBoxParameter;
enum class TemporaryRewardBoxResult;

// Lists rewards that didn't fit into the bag, and lets the player claim them. They expire after some time.
class TemporaryRewardBoxMenuMain final : public BoxMenu {
public:
    ~TemporaryRewardBoxMenuMain() override;

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);
    // Notifies the player of new rewards before the list opens.
    void StartForAddRewardNotification(const FieldContext& fieldContext);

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

    bool _isNotification = false;   // the notification of new rewards is shown; the list isn't open yet
    bool _isClosing = false;        // waits for the number of remaining rewards
    bool _isPartlyReceived = false; // some of the requested rewards had to stay in the box
};

} // namespace game
