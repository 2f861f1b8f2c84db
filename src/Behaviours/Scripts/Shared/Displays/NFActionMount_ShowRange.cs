namespace Keepfall.Game;

/// <summary>Scales its object to the unit's attack range.</summary>
public sealed class NFActionMount_ShowRange : UnitScript
{
    float radio;

    protected override void Begin() => radio = unit.GetDefP("attackrange", 0f, noSec: true);

    protected override void End() => radio = 0;

    protected override void OnFrame()
    {
        if (radio > 0) Transform.LocalScale = new(radio);
    }
}
