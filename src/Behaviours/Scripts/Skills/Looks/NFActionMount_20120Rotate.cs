namespace Keepfall.Game;

/// <summary>Spins a part of a unit in every frame, faster or slower by the unit's "速率", and the other way round for the right side.</summary>
public sealed class NFActionMount_20120Rotate : Component
{
    public SpriteRotate.Zhou zhou;

    /// <summary>Degrees a second.</summary>
    public float speed = 360;

    public bool canRotate;

    NFUnit? unit;
    float rotateRate = 1;

    protected override void OnStart() => unit = Object.FindAbove<NFUnit>() ?? Object.FindBelow<NFUnit>();

    protected override void OnFrame()
    {
        if (unit is not { Active: true }) return;
        if (unit.HasCollecter("速率")) rotateRate = unit.GetP<float>("速率");
        if (canRotate) SpriteRotate.Turn(Transform, zhou, unit, speed * rotateRate * Time.Delta);
    }
}
