namespace Keepfall.Game;

/// <summary>A monster without tricks.</summary>
[Placeholder("castle challenge monsters")]
public sealed class RoadWalker : CastleCoreServantAttack
{
    protected override StartZAttribute? StartZ => new(12, 1);

    /// <summary>The rows of some say that a script of their own moves them.</summary>
    protected override void Appear() => unit.CreateOrSetP<NFCL_CustomInt, int>(CastleCoreController.SERVANT_STATE, RoadState.Walking);
}
