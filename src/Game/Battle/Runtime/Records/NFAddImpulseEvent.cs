using System.Numerics;

namespace Keepfall.Game;

/// <summary>A unit was pushed.</summary>
public sealed class NFAddImpulseEvent : INFSerializable
{
    public NFUnit? unit;
    public NFTransform? trans;
    public Vector2 impulse;

    /// <summary>The impulse also switches gravity on.</summary>
    public bool openG;

    public static NFAddImpulseEvent Create(NFUnit unit, NFTransform trans, Vector2 impulse, bool openG) =>
        new() { unit = unit, trans = trans, impulse = impulse, openG = openG };
}
