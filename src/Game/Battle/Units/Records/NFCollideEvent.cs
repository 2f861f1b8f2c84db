namespace Keepfall.Game;

/// <summary>Two units touch.</summary>
public sealed class NFCollideEvent : INFSerializable
{
    /// <summary>The one that has found the other.</summary>
    public NFColliderUnit? from;

    public NFColliderUnit? target;

    public static NFCollideEvent Create(NFColliderUnit from, NFColliderUnit target) => new() { from = from, target = target };
}
