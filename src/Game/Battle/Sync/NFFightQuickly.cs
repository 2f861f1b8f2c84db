using System.Collections;

namespace Keepfall.Game;

/// <summary>Catches up on a fight already under way.</summary>
public static class NFFightQuickly
{
    /// <summary>The fight events that came while catching up, to be applied when their time is reached.</summary>
    public static readonly List<Hashtable> saveDatas = [];
}
