using System.Collections;

namespace Keepfall.Game;

public sealed partial class NFFight
{
    /// <summary>Ends the fight; only the first result counts.</summary>
    public void MyStop(Hashtable ht, float waitTime = 0)
    {
        if (fightEnd) return;
        Result = ht;
        fightEnd = true;
        VServer.current?.fightServer.Close();
        // PENDING(fight): the result calls and the end sequence; deaths; the main-client watcher.
        OnFightEnd?.Invoke(ht);
        _ = (OnRoleDie, OnMainControlChanged);
    }

    /// <summary>Ends a fight that has no fight server.</summary>
    /// <param name="win">1 when the player's side has won.</param>
    public void StandaloneEnd(int win, float waitTime = 0) => MyStop(new() { ["isWin"] = win }, waitTime);
}
