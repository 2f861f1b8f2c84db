using System.Numerics;

namespace Keepfall.Game;

/// <summary>Where the player's movement keys point.</summary>
public sealed class NFCL_GetControlKey : NFCollecterRead<Vector3>
{
    public override Vector3 GetVal() => NFController.current is { } player && owner.GetUnit().IsMyClient() ? player.keyVector.WithZ() : default;
}
