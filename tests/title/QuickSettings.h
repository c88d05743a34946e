#pragma once

#include "engine/app/Driver.h"

namespace game {

// Performs the next step of the initial settings. Call it repeatedly: it tries the controls, selects the best graphics,
// and finishes.
inline void GoOnSetting(engine::Driver& driver) {
    for (const char* const label : {"完了", "Done", "きれい", "Beautiful", "次へ", "Next"})
        if (const auto place = driver.FindText(label)) {
            driver.Tap(*place);
            return;
        }
    for (const engine::Vector2 finger : {engine::Vector2{300, 300}, {900, 300}}) {
        driver.Press(finger);
        driver.Skip(2);
        driver.Move(finger + engine::Vector2{0, 100});
        driver.Skip(10);
        driver.Release(finger + engine::Vector2{0, 100});
    }
}

} // namespace game
