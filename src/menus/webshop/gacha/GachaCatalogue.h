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

// Loads the gachas that the web shop offers, in sequence from the game server and the web service. A gacha whose
// request fails is omitted. During shop maintenance and the tutorial, there are only ticket gachas.
class GachaCatalogue {
public:
    explicit GachaCatalogue(const FieldContext& context) : _context(context) {}

    void Load(bool isWebOpen); // does nothing after the first call
    void OnRecvGachaListEvent(const GachaListEvent& event);
    void Update(); // call once per frame
    bool IsLoading() const { return _isWaitingForServer || _request || !_queue.empty(); }

    // Call these after a draw, since it changes the next offer.
    void Refresh(const GachaData& drawn, std::int32_t setId);
    void SetGachaEnd(std::int32_t gachaId, bool hasEnded);

    GachaDataList list;

private:
    struct Request {
        eWebAPIName name;
        WebAPIWrapper::Fields fields;
        std::function<void(const JsonValue& reply)> read; // reply: null if the request has failed
    };

    void RequestList();
    void RequestStepUpDetail(std::int32_t groupId);
    void RequestDetail(std::int32_t gachaId);
    void ReadGachaList(const JsonArray& gachas);
    void AddTicketGachaData();

    const FieldContext& _context;
    bool _isLoaded = false, _isWebOpen = false, _isWaitingForServer = false;
    std::vector<GachaParam> _gameServerGachaList;
    std::deque<Request> _queue;
    std::optional<WebAPIWrapper> _request; // the running request, which is the first of _queue
};

} // namespace game
