#pragma once

#include "net/message/item/DeliveryMessages.h"

#include <cstdint>
#include <vector>

namespace game {

// The last page of unclaimed presents that the server has sent, and their total number.
class PresentBox {
public:
    void FromPacket(const ReferenceDeliveryBoxEvent& packet);
    void FromPacket(const NumberDeliveryBoxEvent& packet) { _maxNum = packet.Number; }
    void RemoveItem(std::int64_t boxId); // removes a present that was claimed

    const LoginBonusParameter* GetByIndex(std::int32_t index) const; // null if the index is out of range
    const LoginBonusParameter* GetById(std::int64_t boxId) const;
    std::int32_t GetItemCount() const { return static_cast<std::int32_t>(_items.size()); } // on the received page
    std::int32_t GetMaxItemCount() const { return _maxNum; }
    std::int32_t GetFilterdMaxItemCount() const { return _filterdItemNum; } // total number that matches the filter

private:
    std::vector<LoginBonusParameter> _items;
    std::int32_t _maxNum = 0;
    std::int32_t _filterdItemNum = 0;
};

} // namespace game
