-- Start of the quest LampOnThePier: Orla asks the player for a moonbell.
local orla = 3

function CutsceneOnStart()
    begin(VILLAGE)
    bring_player(2.5, 8.4, 70)
    bring(orla, ORLA, 4.2, 9, -140)
    bring_lamp()
    load_faces(orla)
    await_all()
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
    place_camera(3.6, 2.6, 14, 1.2, 3, 21.5) -- shows the lamp below the quest's title
    move_camera(6, 3, 2.6, 14.4, 1.2, 3, 21.5)
    CutsceneShowQuestTitle(1001, 0)
    finish()
end
