/*
 * Draws the image through its shader with the base class's single pass.
 */
#pragma once

#include "camera/posteffect/IPostEffect.h"

namespace game {

class Monochrome : public IPostEffect {
public:
    Monochrome() : IPostEffect("Quarn2/PostEffect/Monochrome") {}
};

} // namespace game
