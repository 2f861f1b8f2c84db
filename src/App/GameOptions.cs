namespace Keepfall;

/// <summary>How one run of the game is set up.</summary>
sealed record GameOptions
{
    /// <summary>The player's folder; null takes a temporary one that is deleted at the end.</summary>
    public string? Data { get; init; }

    public int? Seed { get; init; }

    /// <inheritdoc cref="LocalServer.LocalPeersOptions.Begin"/>
    public DateTime? Begin { get; init; }

    public PlayerKind Player { get; init; }

    /// <summary>The address of servers to join; null starts them inside this program.</summary>
    public string? Server { get; init; }

    /// <summary>The address under which the player knew <see cref="Server"/> before.</summary>
    public string? Was { get; init; }

    /// <summary>Runs in a window in real time; otherwise headless on a virtual clock.</summary>
    public bool Window { get; init; }

    /// <summary>Somebody looks at the window: when the game can't start, it stays open and says why.</summary>
    public bool IsWatched { get; init; }

    /// <summary>In pixels; null takes the usual size, and a window then fits on the screen.</summary>
    public (int Width, int Height)? Size { get; init; }

    /// <summary>Builds the first scene in place of the launcher. No servers are started then.</summary>
    public Action? FirstScene { get; init; }

    /// <summary>Starts even when the content has mistakes.</summary>
    public bool ToleratesMistakes { get; init; }
}
