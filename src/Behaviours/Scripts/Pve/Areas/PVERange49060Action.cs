/*
 * Hooks the destroy event of each enemy that starts and, if the death qualifies, sets a flag and
 * the place as parameters for the trees.
 */
namespace Keepfall.Game;

/// <summary>Tells its trees to make a poison cloud where an enemy dies poisoned or by a weakening skill.</summary>
[Needs(Asked, Where)]
public sealed class PVERange49060Action : UnitScript<NFRangeItem>
{
    const string Asked = "可以创建毒雾", Where = "创建位置";

    protected override void Begin()
    {
        if (NFEnemyManager.current is { } enemies) While(unit, () => enemies.OnUnitStart += Watch, () => enemies.OnUnitStart -= Watch);
    }

    void Watch(NFEnemy enemy)
    {
        enemy.OnMyDestroy += Leave;
        enemy.Life.OnEnd(() => enemy.OnMyDestroy -= Leave);

        void Leave(NFDestroyEvent? death)
        {
            // Either cause is enough: a weakening killer, or a live buff tagged "debuff" or with
            // the poison tag. Once this script's own life is over, neither counts.
            if (!Life.Alive || !Weakens(death?.from) && !Poisons.Carries(enemy, "debuff", Poisons.Tag)) return;
            unit.SetP(Asked, true);
            unit.SetP(Where, enemy.Transform.Position);
        }
    }

    /// <summary>
    /// False without a killer, for skill 0 and for a skill without a config.
    /// </summary>
    static bool Weakens(NFUnitInfo? killer) =>
        killer?.info?.GetVal("depend", 0) is { } skill and not 0 && GamePara.GetSkillConfig(skill, canNull: true)?.GetVal("ifdebuff", 0) == 1;
}
