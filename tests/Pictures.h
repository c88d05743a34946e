#pragma once

#include "engine/app/Driver.h"

#include <cstdlib>
#include <string>

namespace game {

// With BRIGHTMERE_PICTURES set to a folder, pictures of what the tests show stay there to be looked at.
inline void TakePicture(const engine::Driver& driver, const std::string& name) {
    if (const char* const folder = std::getenv("BRIGHTMERE_PICTURES"))
        driver.Picture(folder + ("/" + name) + ".png");
}

inline void TakePictures(engine::Driver& driver, const std::string& name) { // wide and upright
    if (!std::getenv("BRIGHTMERE_PICTURES"))
        return;
    TakePicture(driver, name);
    driver.ResizeScreen(720, 1280);
    driver.Skip(30);
    TakePicture(driver, name + "_upright");
    driver.ResizeScreen(1280, 720);
    driver.Skip(30);
}

} // namespace game
