/*
 * Checks how the request list shares its parallel slots among waiting requests, using requests
 * that count their updates.
 */
#include "core/asset/IRequestAsync.h"
#include "core/asset/RequestAsyncList.h"

#include <gtest/gtest.h>

namespace game {
namespace {

// Finishes with the update of the given number, so a count of 1 completes at once.
struct CountedRequest : IRequestAsync {
    explicit CountedRequest(int needed) : left(needed) {}
    bool Update() override {
        ++updates;
        return --left == 0;
    }
    int left, updates = 0;
};

TEST(RequestAsyncList, StartsTheNextRequestAsSoonAsOneFinishes) {
    RequestAsyncList list;
    const auto first = std::make_shared<CountedRequest>(1), second = std::make_shared<CountedRequest>(9),
               third = std::make_shared<CountedRequest>(9), fourth = std::make_shared<CountedRequest>(9);
    for (const auto& request : {first, second, third, fourth})
        list.Add(request);

    list.Update();
    EXPECT_EQ(first->updates, 1);
    EXPECT_EQ(second->updates, 1);
    EXPECT_EQ(third->updates, 1);
    // Three requests run in parallel by default, so the fourth has to wait.
    EXPECT_EQ(fourth->updates, 0);

    // With a count of 0, the list pauses, even for requests that have already started.
    list.SetParallelCount(0);
    list.Update();
    EXPECT_EQ(second->updates, 1);

    list.SetParallelCount(3);
    list.Update();
    EXPECT_EQ(first->updates, 1);
    // The fourth request has taken the slot of the first one, which isn't updated again.
    EXPECT_EQ(fourth->updates, 1);
}

} // namespace
} // namespace game
