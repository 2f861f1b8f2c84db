using System.Collections;

namespace Keepfall.Game;

/// <summary>The test fight applies each event from a packed copy, as the other client would get it, and keeps their sizes.</summary>
public sealed partial class NFFightSync
{
    /// <summary>By event type: packed bytes, and events.</summary>
    public readonly Dictionary<byte, int> eslens = [], escounts = [];

    /// <summary>The largest event, and its bytes.</summary>
    public Hashtable? maxData { get; private set; }

    public int maxLen { get; private set; }

    Hashtable Repacked(Hashtable ht)
    {
        using var writer = new QelStreamWriter();
        var bytes = writer.ObjectToBytes(ht);
        var type = ht.GetVal<byte>(K_EventType);
        eslens[type] = eslens.GetValueOrDefault(type) + bytes.Length;
        escounts[type] = escounts.GetValueOrDefault(type) + 1;
        if (bytes.Length > maxLen) (maxData, maxLen) = (ht, bytes.Length);
        using var reader = new QelStreamReader(bytes);
        return (Hashtable)reader.ReadObject()!;
    }
}
