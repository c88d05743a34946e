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
// other. A draw whose request fails is left out, and the next Load asks for everything again. While the shop is in
// maintenance, and during the lesson, there are only draws for tickets.
class GachaCatalogue {
public:
    explicit GachaCatalogue(const FieldContext& context) : _context(context) {}

    void Load(bool isWebOpen); // does nothing once it has succeeded
    void OnRecvGachaListEvent(const GachaListEvent& event);
    void Update(); // once a frame
    bool IsLoading() const { return _isWaitingForServer || _request || !_queue.empty(); }
    bool HasFailed() const { return _hasFailed; } // the web service hasn't told which draws there are

    // Call these after a draw, since it changes what is offered next.
    void Refresh(const GachaData& drawn, std::int32_t setId);
    void SetGachaEnd(std::int32_t gachaId, bool hasEnded);

    GachaDataList list;

private:
    struct Request {
        eWebAPIName name;
        WebAPIWrapper::Fields fields;
        std::function<void(const JsonValue& reply)> read; // the reply is null if the request has failed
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
    std::optional<WebAPIWrapper> _request; // the first of _queue, while it runs
};

} // namespace game
