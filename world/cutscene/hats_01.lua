-- A quarrel is heard in the wood, and somebody ought to see to it.
function CutsceneOnStart()
    begin(FOREST)
    CutsceneCreatePlayer(PLAYER)
    put(PLAYER, 2, 1, 200)
    CutsceneWaitLoadingResource()
    place_camera(0.6, 2, -3, 2, 1.5, 1)
    move_camera(5, 0.9, 1.9, -2.7, 2, 1.5, 1)
    CutsceneFadeIn(0.6)
    CutsceneWait(0.6)
    tell(1)
    finish()
end
