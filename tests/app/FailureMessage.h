#pragma once

#include "engine/app/Driver.h"

#include <string>
#include <utility>

#include <gtest/gtest.h>

namespace game {

// Returns the texts that a player sees, in quotation marks.
std::string ListShownTexts(const engine::Driver& driver);
std::string ListMissingAssets(); // those that the client has asked for, but not received

// The result of looking for a text on the screen. If a test expects another, its message has the text and all that are
// shown.
class TextSearch {
public:
    TextSearch(bool isShown, std::string text, const engine::Driver& driver)
        : _holds(isShown), _text(std::move(text)), _driver(&driver) {}

    TextSearch operator!() const { return {!_holds, _text, *_driver}; }
    operator bool() const { return _holds; }
    operator testing::AssertionResult() const {
        if (_holds)
            return testing::AssertionSuccess();
        return testing::AssertionFailure()
               << "looked for " << _text << "; texts on the screen: " << ListShownTexts(*_driver);
    }

private:
    bool _holds;
    std::string _text;
    const engine::Driver* _driver;
};

} // namespace game
