using System.Numerics;

namespace Keepfall.Game;

/// <summary>Something that flies and hits.</summary>
public class NFArrow : NFHarmableUnit
{
    public const string MY_TAG = "arrow";

    /// <summary>Where it is to hit.</summary>
    [RunTime] public Vector3 targetPos;
}
