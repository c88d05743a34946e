#pragma once

#include "menus/webshop/gacha/GachaDataList.h"
#include "net/web/WebAPIWrapper.h"

#include <cstdint>
#include <deque>
#include <functional>
#include <optional>
#include <vector>

namespace game {

enum class eWebAPIName;
struct FieldContext;
struct GachaListEvent;

// Fetches the draws that the web shop offers: from the game server, then from the web service, one request after the
// other. What fails is left out, and the lists are asked for again the next time. While the shop is in maintenance, and
// in the lesson, there are only those for tickets.
class GachaCatalogue {
public:
    explicit GachaCatalogue(const FieldContext& context) : _context(context) {}

    void Load(bool isWebOpen); // until that has succeeded; afterwards there is nothing to wait for
    void OnRecvGachaListEvent(const GachaListEvent& event);
    void Update(); // once a frame
    bool IsLoading() const { return _isWaitingForServer || _request || !_queue.empty(); }
    bool HasFailed() const { return _hasFailed; } // the web service didn't say which draws there are

    // After a draw, which changes what is offered next.
    void Refresh(const GachaData& drawn, std::int32_t setId);
    void SetGachaEnd(std::int32_t gachaId, bool hasEnded);

    GachaDataList list;

private:
    struct Request {
        eWebAPIName name;
        WebAPIWrapper::Fields fields;
        std::function<void(const JsonValue& reply)> read; // null for a request that has failed
    };

    void RequestList();
    void RequestStepUpDetail(std::int32_t groupId);
    void RequestDetail(std::int32_t gachaId);
    void ReadGachaList(const JsonArray& gachas);
    void AddTicketGachaData();

    const FieldContext& _context;
    bool _isLoaded = false, _hasFailed = false, _isWebOpen = false, _isWaitingForServer = false;
    std::vector<GachaParam> _gameServerGachaList;
    std::deque<Request> _queue;
    std::optional<WebAPIWrapper> _request; // the first of them, while it runs
};

} // namespace game
