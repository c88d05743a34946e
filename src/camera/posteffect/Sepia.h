/*
 * Draws the image through its shader with the base class's single pass.
 */
#pragma once

#include "camera/posteffect/IPostEffect.h"

namespace game {

class Sepia : public IPostEffect {
public:
    Sepia() : IPostEffect("Quarn2/PostEffect/Sepia") {}
};

} // namespace game
