#pragma once

#include <memory>

namespace game {

class WebAPIWrapper;
struct FieldContext;

// Queries the web service for account data: the number of gems and of free gacha draws, and whether the player is
// returning after a long absence. The field waits for the gems, up to a timeout; the other responses arrive while the
// player walks.
class AccountRequests {
public:
    explicit AccountRequests(const FieldContext& context);
    ~AccountRequests();

    void StartCheckComebackCampain();
    void StartGetFreeGachaNum();
    void Update(); // once a frame while the player walks; processes responses

    void OnChangedCoin() { _coinLoaded = false; } // makes StartGetCoin request the number of gems again
    bool StartGetCoin();                          // returns false if the number of gems is known
    bool UpdateGetCoin();                         // call once a frame until it returns true

private:
    const FieldContext& _context;
    std::unique_ptr<WebAPIWrapper> _getCoin, _comebackCheck, _freeGachaNum; // null unless running
    bool _coinLoaded = false;
    float _getCoinStartTime = 0; // unscaled time
};

} // namespace game
