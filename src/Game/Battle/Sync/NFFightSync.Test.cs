using System.Collections;

namespace Keepfall.Game;

/// <summary>The test fight has no other client, so it applies packed and unpacked copies of its events: what can't be sent fails there too.</summary>
public sealed partial class NFFightSync
{
    static Hashtable Repacked(Hashtable ht)
    {
        using var writer = new QelStreamWriter();
        using var reader = new QelStreamReader(writer.ObjectToBytes(ht));
        return (Hashtable)reader.ReadObject()!;
    }
}
