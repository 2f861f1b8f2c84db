namespace Keepfall.Game;

/// <summary>Makes the blows of the skills that have begun.</summary>
public sealed class DoubleHitSystem : TSSystem<DoubleHitComponent>
{
    public event MonsterHit? createHarm;

    protected override void Update(DoubleHitComponent skills)
    {
        if (skills.GetEntityComponent<JudgeAttackComponent>() is not { } judge) return;
        foreach (var entry in judge.Entries)
        {
            if (!entry.Started || entry.Action is not DoubleHitData skill) continue;
            if (!skill.waitAnim) AnimationSystem._CreateAnimData(skills, skill);
            if (!skill.isPlayAnim) continue;
            skill.recordTime += TSWorld.baseUpdateTime;
            var strength = skills.GetEntityComponent<BaseInfoComponent>()!.Strength;
            while (skill.createCount < skill.doubleHitStructs.Length)
            {
                var blow = skill.doubleHitStructs[skill.createCount];
                if (blow.createTime > skill.recordTime) break;
                skill.createCount++;
                var from = skill.attackPos.Position + blow.offsetPos;
                SelectEnemySystem.Strike(skills, from, blow.attackAngle, blow.attackRadius, blow.attack * strength, createHarm);
            }
            if (skill.createCount == skill.doubleHitStructs.Length && skill.animName.Length == 0) AnimationSystem.EndAction(skills, skill);
        }
    }
}
