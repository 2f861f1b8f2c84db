using System.Collections;

namespace Keepfall.Game;

/// <summary>The recording of a fight.</summary>
public sealed class NFFightSave
{
    /// <summary>The recording under way, if any.</summary>
    public static NFFightSave? current;

    /// <summary>The fight that the player watches is over, and how it ended.</summary>
    public static bool watchEnd;
    public static int fightResult;

    /// <summary>How fast a replay runs: 1 or 2.</summary>
    public static float speed = 1;

    /// <summary>Recorded fight events, waiting to be applied or written.</summary>
    public readonly Queue<Hashtable> saveDatas = [];
}
