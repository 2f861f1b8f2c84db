using System.Collections;

namespace Keepfall.Game;

/// <summary>The fight that is on.</summary>
public sealed class NFFight : QelSingleton<NFFight>
{
    /// <summary>The number of this client.</summary>
    public byte clientId;

    /// <summary>The room on the fight server.</summary>
    public int roomId;

    /// <summary>Trees stay where they are from now on.</summary>
    public bool fightEnd;

    /// <summary>How it ended; null while it goes on.</summary>
    public Hashtable? Result { get; private set; }

    /// <summary>Ends the fight; only the first result counts.</summary>
    public void MyStop(Hashtable result)
    {
        if (Result is not null) return;
        Result = result;
        fightEnd = true;
        VServer.current?.fightServer.Close();
    }
}
