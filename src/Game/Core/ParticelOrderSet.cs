namespace Keepfall.Game;

/// <summary>Lifts an effect above what else is drawn.</summary>
public sealed class ParticelOrderSet : Component
{
    public int oder = 10010;

    /// <summary>Raises all that can be seen on this object and below it, once more with each call.</summary>
    public void EditorOrder()
    {
        foreach (var visual in Object.FindAllBelow<Visual>()) visual.Order += oder;
    }
}
