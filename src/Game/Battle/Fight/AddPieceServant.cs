namespace Keepfall.Game;

/// <summary>Marks the place on a castle template where the fight creates a servant when it starts.</summary>
public sealed class AddPieceServant : Component
{
    /// <summary>The servant's template id.</summary>
    public string servantName = "";

    public bool startCreate = true;

    /// <summary>True puts the servant under the marker, false the marker under the servant.</summary>
    public bool isParent = true;

    /// <summary>True on the left castle, false on the right one, null in the middle.</summary>
    [RunTime] public bool? leftRight;

    /// <summary>The castle's skin.</summary>
    [RunTime] public int skin;

    protected override void OnWake()
    {
        foreach (var part in Object.FindAllBelow<Transform>(inactiveToo: true)) part.Object.GetOrAdd<IgnoreAddColor>();
    }
}
