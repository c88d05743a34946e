#pragma once

#include "engine/app/Time.h"
#include "engine/graphics/Graphics.h"
#include "field/FieldFixture.h"

#include <algorithm>
#include <chrono>
#include <ctime>
#include <stdexcept>
#include <string>
#include <string_view>
#include <thread>
#include <utility>

namespace game {

// Walks in the field, then measures frame times, at first without rendering. The longest frame counts, as none may
// stall the display.
class TimedPlayer : public FieldFixture {
public:
    using FieldFixture::IsWalking, FieldFixture::main, FieldFixture::Walk;

    // As in a window, files are decoded asynchronously, and only some are loaded per frame.
    TimedPlayer() { engine::Time::Reset(true); }
    ~TimedPlayer() override { engine::Graphics::SetScreenSeen(true); }
    void TestBody() override {}

    void Begin() {
        engine::Graphics::SetScreenSeen(false);
        Pass(30);
        Take();
    }
    void Pass(int frames) {
        for (int i = 0; i < frames; ++i) {
            const double start = GetThreadTime();
            driver->Frames(1);
            _worst = std::max(_worst, GetThreadTime() - start);
        }
    }
    template <class Condition>
    void Await(Condition condition) { // for conditions that depend on a response of the server
        for (int i = 0; i < 10'000 && !condition(); ++i) {
            Pass(1);
            std::this_thread::sleep_for(std::chrono::milliseconds(1)); // other threads and the server work in real time
        }
    }
    void AwaitMenu(const Label& text) {
        Await([&] { return IsShown(text); });
        Pass(60);
    }
    void PressAt(float x, float y) {
        driver->Press({x, 720 - y});
        Pass(2);
        driver->Release({x, 720 - y});
        Pass(60);
    }
    void PressOn(const Label& text) {
        if (const auto place = FindText(text))
            PressAt(place->x, 720 - place->y);
        else
            throw std::runtime_error("There is no button with " + text.Describe());
    }
    double Take() { return std::exchange(_worst, 0); } // returns the longest frame since the last call, in milliseconds

private:
    static double GetThreadTime() { // excludes the time of other processes
        timespec time{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
    }

    double _worst = 0;
};

} // namespace game
