function SkillOnArriveAll()
    Play(0, ATTACK, CHEER)
    SkillPlaySE(0.2, CHEERS, 0)
    Show(0.3, "btl_ring_red", ME, ROOT)
    SkillPlayScriptTime(1)
end
