namespace Keepfall.Game;

/// <summary>A monster that strikes what it has reached.</summary>
public sealed class NearComponent : TSComponent
{
    public NearAttackData nearAttackData = null!;

    public void SetData(string nearAttack, float attackRate) =>
        nearAttackData = new(nearAttack, attackRate, entity!.GetTargetPosByType(PosType.Attack));
}
