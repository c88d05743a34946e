/*
 * Clones a widget from a resource below a given parent and returns its component.
 */
#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "ui/panel/UIResource.h"

#include <memory>

namespace game {

// Instantiates the template UIResource::KEYBOARD or UIResource::TEXT_FIELD.
template <class T>
T& CloneWidgetTemplate(UIResource::NUM resource, engine::Transform& parent) {
    // The resource must be a Template whose object has a T; neither pointer is checked.
    const auto prepared = std::dynamic_pointer_cast<const engine::Template>(UIResource::getResource(resource));
    return *engine::SceneObject::Instantiate(*prepared, &parent).GetComponent<T>();
}

} // namespace game
