namespace Keepfall.Game;

/// <summary>Throws a projectile over a fixed peak instead of along the flat arc. HT[] in the card's "assistdata" does the same for the preview.</summary>
public sealed class HighLob : UnitScript<NFArrow>
{
    /// <summary>World y.</summary>
    public float peak = 6;

    protected override void Begin()
    {
        var velocity = MathTool.ParabolicInitialVelocityWithHeight(Transform.Position.XY(), unit.targetPos.XY(), unit.trans!.Gravity, peak);
        if (float.IsFinite(velocity.X)) unit.trans.SetSpeed(velocity.X, velocity.Y);
    }
}
