#pragma once

#include "engine/app/Driver.h"

#include <cstdlib>
#include <string>

namespace game {

// Saves a screenshot in the folder that BRIGHTMERE_PICTURES names, if it is set.
inline void TakePicture(const engine::Driver& driver, const std::string& name) {
    if (const char* const folder = std::getenv("BRIGHTMERE_PICTURES"))
        driver.Picture(folder + ("/" + name) + ".png");
}

inline void TakePictures(engine::Driver& driver, const std::string& name) { // in landscape, then in portrait format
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
