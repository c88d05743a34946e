#pragma once

#include "app/Label.h"
#include "engine/app/Driver.h"

namespace game {

// Texts of the initial settings without a name in `FieldMsgNo`
constexpr FieldMsgNo resetText{2502}, previousText{2503}, nextText{2504}, doneText{2505}, lightGraphics{2508},
    bestGraphics{2510};

// Performs the next step of the initial settings. Call it repeatedly: it tries the controls, selects the best graphics,
// and finishes.
inline void GoOnSetting(engine::Driver& driver) {
    for (const FieldMsgNo text : {doneText, bestGraphics, nextText})
        if (const auto place = FindText(driver, text)) {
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
