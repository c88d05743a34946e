/*
 * Starts the engine's systems, drives them frame by frame and shuts them down. Run measures real
 * time and passes it to Advance; headless callers such as Driver call Advance themselves with a
 * step of their choice. Advance is a fixed sequence: window events and pausing, time and input,
 * services, scene, then rendering, with later steps using the results of earlier ones. State holds
 * the window and whether the engine is paused, which follows from the window being in the
 * background.
 */
#include "engine/app/Engine.h"

#include "engine/animation/Animations.h"
#include "engine/app/Application.h"
#include "engine/app/Random.h"
#include "engine/app/Screen.h"
#include "engine/app/Time.h"
#include "engine/app/Window.h"
#include "engine/app/X11Desktop.h"
#include "engine/assets/Resources.h"
#include "engine/audio/Audio.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/device/DeviceService.h"
#include "engine/device/page/PageOverlay.h"
#include "engine/graphics/CullingGroup.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/input/Input.h"
#include "engine/net/HttpRequest.h"
#include "engine/pointer/EventSystem.h"
#include "engine/scene/SceneTree.h"
#include "engine/text/Font.h"

#include <chrono>
#include <optional>
#include <thread>

#include <malloc.h>

namespace engine {
namespace {

using FrameClock = std::chrono::steady_clock;

} // namespace

struct Engine::State {
    std::optional<Window> window;
    bool paused = false;

    void Pause();
    void SetPaused(bool pause);
    void WaitForNextFrame(FrameClock::time_point begin) const;
};

Engine::Engine(const EngineOptions& options) : _state(std::make_unique<State>()) {
#ifdef __GLIBC__
    // By default, the C library returns memory to the operating system in every frame and requests it again. Getting
    // new pages takes much longer than filling them.
    mallopt(M_TRIM_THRESHOLD, 1 << 30);
    // Larger blocks are mapped separately and unmapped as soon as they are freed. Smaller ones
    // come from the heap, where the trim threshold of 1 GiB keeps their pages.
    mallopt(M_MMAP_THRESHOLD, 32 << 20); // the maximum that the C library accepts
    mallopt(M_ARENA_MAX, 1);             // a single arena, so that all threads can reuse freed memory
#endif
    // The window comes first because Screen takes its pixel size from it, and Graphics in turn
    // takes the size from Screen.
    if (options.window)
        _state->window.emplace(options.title, options.width, options.height);
    Time::Reset(options.window);
    if (!options.window)
        Random::Seed(0); // keeps runs deterministic
    Application::Initialize(options);
    Input::Initialize();
    if (_state->window)
        Screen::Initialize(&*_state->window, _state->window->GetPixelWidth(), _state->window->GetPixelHeight());
    else
        Screen::Initialize(nullptr, options.width, options.height);
    Graphics::Initialize(Screen::GetWidth(), Screen::GetHeight());
    Audio::Initialize(options.window ? AudioOutput::Device : AudioOutput::Memory);
    Http::Initialize();
    Resources::Initialize(options.resources);
    CanvasSystem::Initialize();
    SceneTree::Initialize();
    if (_state->window)
        X11Desktop::EndWithDisplay([] { SceneTree::Pause(true); }); // as phones do before they end a program
}

// Shuts down in the reverse order of the constructor, so that a system can still use those started
// before it. The window goes last, with _state, after this body has run.
Engine::~Engine() {
    // Removes the callback first, since it calls SceneTree, which is about to end.
    if (_state->window)
        X11Desktop::EndWithDisplay(nullptr);
    SceneTree::Quit();
    SceneTree::Terminate();
    DeviceServices::Terminate();
    CanvasSystem::Terminate();
    Resources::Terminate();
    Http::Terminate();
    Audio::Terminate();
    Font::Terminate();
    Graphics::Terminate();
    Screen::Terminate();
    Input::Terminate();
    Application::Terminate();
}

bool Engine::IsQuitting() const { return Application::IsQuitting(); }

// Measures from the start of one frame to the start of the next, so the time spent sleeping is
// included. The first frame gets a delta close to zero. Time spent blocked in Pause counts towards
// the frame that follows.
void Engine::Run() {
    FrameClock::time_point last = FrameClock::now();
    while (!Application::IsQuitting()) {
        const FrameClock::time_point begin = FrameClock::now();
        Advance(std::chrono::duration<float>(begin - last).count());
        last = begin;
        _state->WaitForNextFrame(begin);
    }
}

void Engine::Advance(float seconds) {
    if (_state->window)
        _state->window->ReadEvents();
    // Needs the events just read, which tell whether the window is in the background. It can block
    // for long, so it comes before the frame's time begins.
    _state->Pause();
    Time::Begin(seconds);
    Input::BeginFrame();

    // Update services that run independently of the scene.
    Http::Update();
    Audio::Update();
    DeviceServices::Update();

    EventSystem::ProcessAll();
    SceneTree::Update();
    // Runs between the two scene updates, so that LateUpdate sees the animated state of this
    // frame.
    Animations::Evaluate(Time::GetDelta());
    SceneTree::LateUpdate();
    ParticleSystem::SimulateAll(Time::GetDelta());
    // Comes after all updates, so objects marked during them last until here, and before culling,
    // canvases and rendering, which then no longer meet them.
    SceneTree::DestroyMarked();

    CullingGroup::UpdateAll();
    CanvasSystem::Rebuild();
    Paint();
    // Headless and paused frames are rendered but not shown.
    if (_state->window && !_state->paused) {
        Graphics::Show(Screen::GetNativeWidth(), Screen::GetNativeHeight(), _state->window->KeepsFrames());
        _state->window->ShowFrame();
    }
}

// Also called by Driver::Picture to render without advancing. The overlay is drawn second so that
// it covers the frame.
void Engine::Paint() {
    Graphics::RenderFrame();
    PageOverlay::Draw();
}

// Acts only when the window's background state differs from `paused`. On entering the background
// it blocks here, handling window events, until the window returns or the program quits. If the
// program runs in the background, the loop is skipped and frames continue while paused.
void Engine::State::Pause() {
    if (!window || window->IsInBackground() == paused)
        return;
    SetPaused(!paused);
    while (paused && !Application::RunsInBackground() && !Application::IsQuitting()) {
        window->WaitForEvents();
        window->ReadEvents();
        if (!window->IsInBackground())
            SetPaused(false);
    }
}

// Pause calls this on changes only, so components get one notification per transition.
void Engine::State::SetPaused(bool pause) {
    paused = pause;
    Graphics::SetMinimised(paused);
    Audio::SetSilent(paused);
    SceneTree::Pause(paused);
}

void Engine::State::WaitForNextFrame(FrameClock::time_point begin) const {
    // Vertical sync doesn't limit the frame rate while the window isn't visible.
    const std::int32_t rate = paused ? 30 : Screen::IsVerticalSync() ? 0 : Screen::GetTargetFrameRate();
    // The deadline counts from the start of the frame, so the work done is part of the interval.
    // At a rate of 60 it is 16,666,666 ns after `begin`; a frame that took longer doesn't sleep. A
    // rate of 0 means no limit here.
    if (rate > 0)
        std::this_thread::sleep_until(begin + std::chrono::nanoseconds(1'000'000'000 / rate));
}

} // namespace engine
