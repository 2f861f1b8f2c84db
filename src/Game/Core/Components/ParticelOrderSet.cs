namespace Keepfall.Game;

/// <summary>Raises an effect's draw order.</summary>
public sealed class ParticelOrderSet : Component
{
    public int oder = 10010;

    /// <summary>Adds <see cref="oder"/> to the order of all visuals on this object and below; repeated calls add up.</summary>
    public void EditorOrder()
    {
        foreach (var visual in Object.FindAllBelow<Visual>()) visual.Order += oder;
    }
}
