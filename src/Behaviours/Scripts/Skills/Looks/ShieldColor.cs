namespace Keepfall.Game;

/// <summary>Colours a servant's shield by whether it fights for the local player.</summary>
public abstract class ShieldColor : UnitScript<NFServant>
{
    public Color otherColor = Color.White;
    public Particles? dunPS;

    protected abstract Color OwnColor { get; }

    protected override void Begin() => dunPS?.StartColor = new(unit.team == NFFight.current?.currentTeam ? OwnColor : otherColor);
}
