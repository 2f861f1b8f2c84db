/*
 * Goes through the skills that JudgeAttackComponent lists as started, asks AnimationSystem for
 * their animations and makes each blow through SelectEnemySystem.Strike when its createTime comes.
 */
namespace Keepfall.Game;

/// <summary>Makes the blows of the skills that have begun.</summary>
public sealed class DoubleHitSystem : TSSystem<DoubleHitComponent>
{
    public event MonsterHit? createHarm;

    protected override void Update(DoubleHitComponent skills)
    {
        if (skills.GetEntityComponent<JudgeAttackComponent>() is not { } judge) return;
        for (var i = 0; i < judge.Started.Count; i++)
        {
            if (judge.Started[i].Action is not DoubleHitData skill) continue;
            if (!skill.waitAnim) AnimationSystem._CreateAnimData(skills, skill);
            // Those that began later wait until this one's animation has begun, and while it only runs out.
            if (!skill.isPlayAnim || skill.IsMade) return;
            skill.recordTime += TSWorld.baseUpdateTime;
            var strength = skills.GetEntityComponent<BaseInfoComponent>()!.Strength;
            // Several blows may fall due in one tick. They are sorted by createTime, so the first
            // that is still ahead ends the search.
            while (!skill.IsMade)
            {
                var blow = skill.doubleHitStructs[skill.createCount];
                if (blow.createTime > skill.recordTime) break;
                skill.createCount++;
                var from = skill.attackPos.Position + blow.offsetPos;
                SelectEnemySystem.Strike(skills, from, blow.attackAngle, blow.attackRadius, blow.attack * strength, createHarm);
            }
            if (!skill.IsMade || skill.animName.Length > 0) continue;
            // Without an animation AnimationSystem doesn't get to End for this skill, so it is
            // ended here once its last blow is made.
            AnimationSystem.EndAction(skills, skill);
            i--;
        }
    }
}
