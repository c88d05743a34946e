#pragma once

#include "net/message/item/DeliveryMessages.h"

#include <cstdint>
#include <vector>

namespace game {

// Unclaimed presents: the page that the server sent last, and the total counts.
class PresentBox {
public:
    void FromPacket(const ReferenceDeliveryBoxEvent& packet);
    void FromPacket(const NumberDeliveryBoxEvent& packet) { _maxNum = packet.Number; }
    void RemoveItem(std::int64_t boxId); // after it was claimed

    const LoginBonusParameter* GetByIndex(std::int32_t index) const; // null beyond the page
    const LoginBonusParameter* GetById(std::int64_t boxId) const;
    std::int32_t GetItemCount() const { return static_cast<std::int32_t>(_items.size()); } // on the page
    std::int32_t GetMaxItemCount() const { return _maxNum; }
    std::int32_t GetFilterdMaxItemCount() const { return _filterdItemNum; } // over all pages

private:
    std::vector<LoginBonusParameter> _items;
    std::int32_t _maxNum = 0;
    std::int32_t _filterdItemNum = 0;
};

} // namespace game
