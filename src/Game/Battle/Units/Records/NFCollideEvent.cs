namespace Keepfall.Game;

/// <summary>Two units touch.</summary>
public sealed class NFCollideEvent : INFSerializable
{
    /// <summary>The unit whose collider reported the contact.</summary>
    public NFColliderUnit? from;

    public NFColliderUnit? target;

    public static NFCollideEvent Create(NFColliderUnit from, NFColliderUnit target) => new() { from = from, target = target };
}
