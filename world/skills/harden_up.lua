function SkillOnArriveAll()
    Play(0, GUARD)
    SkillPlaySE(0, STONE, 0)
    Show(0, "btl_burst_earth", ME)
    Show(0.2, "btl_shield", ME)
    SkillPlayMotion(0.9, ME, IDLE, 0)
    SkillPlayScriptTime(1)
end
