function SkillOnStart()
    Approach()
    Keep(0, "btl_moonlight", ME, BLADE)
end

function SkillOnArriveAll()
    Aside()
    Play(0, ATTACK)
    SkillPlaySE(0.1, LIGHT, 0)
    SkillPlaySE(0.22, SWING, 0)
    Show(0.26, "btl_moon", YOU)
    Land(0.32, "btl_slash")
    SkillCameraPlayShake(0.32, 0.3, 0.1, 3, 0.1, 3, false, true)
    Retreat(0.9)
end
