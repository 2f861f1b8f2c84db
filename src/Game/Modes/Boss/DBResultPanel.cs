using System.Collections;

namespace Keepfall.Game;

/// <summary>How a raid went.</summary>
[Placeholder("boss raid")]
public sealed class DBResultPanel : Component
{
    public QelEvent? OnClose;

    /// <summary>Null while there is no panel to show.</summary>
    public static DBResultPanel? Show(Hashtable? result) => null;
}
