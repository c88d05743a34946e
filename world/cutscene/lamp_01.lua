-- Orla tells of the moonbells.
local orla = 3

function CutsceneOnStart()
    begin(VILLAGE)
    CutsceneCreatePlayer(PLAYER)
    put(PLAYER, 2.5, 8.4, 70)
    bring(orla, ORLA, 4.2, 9, -140)
    load_faces(orla)
    CutsceneWaitLoadingResource()
    place_camera(1.3, 1.5, 6.9, 4, 0.85, 8.8)
    CutsceneFadeIn(0.6)
    say(orla, ORLA, 1)
    face(orla, 2)
    say(orla, ORLA, 2, GLAD)
    if ask(orla, 3, 4) == 1 then
        say(orla, ORLA, 5, GLAD)
    end
    place_camera(1.3, 1.5, 6.9, 4, 0.85, 8.8)
    CutsceneCharaPlayMotionByGroup(orla, 10151)
    say(orla, ORLA, 6, GLAD)
    CutsceneHideMessageWindow()
    CutsceneShowQuestTitle(1001, 0)
    finish()
end
