using System.Collections;

namespace Keepfall.Game;

/// <summary>The notices that run across the screen.</summary>
[Placeholder("home")]
public static class MarqueeDialog
{
    /// <summary>The latest notices of the server.</summary>
    public static Hashtable? NoticeData { get; private set; }

    public static void SetNoticeData(Hashtable notices) => NoticeData = notices;
}
