function SkillOnArriveAll()
    Play(0, ATTACK, CHEER)
    SkillPlaySE(0.3, SHIELD, 0)
    Show(0.3, "btl_shield", ME)
    Show(0.4, "btl_ring_red", ME, ROOT)
    SkillPlayScriptTime(1)
end
