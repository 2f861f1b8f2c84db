namespace Keepfall.Game;

/// <summary>Keeps a raider with the shield alive.</summary>
public sealed class PVEEnemy45100Action : UnitScript<NFEnemy>
{
    const int Shield = 45101;

    protected override void Begin() =>
        EachStep(() => unit.lockHPValue = unit.GetDefP<List<int>>(StageValues.Skills, null)?.Contains(Shield) == true ? 1 : -1);
}
