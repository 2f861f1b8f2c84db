using System.Collections;

namespace Keepfall.Game;

/// <summary>The members of a guild, its leader first.</summary>
public sealed class MemPanel : Component
{
    public SceneObject rows = null!;
    public NewMemTemp memberTemp = null!;

    /// <param name="guild">With "members".</param>
    public void Load(Hashtable? guild)
    {
        foreach (var (row, member) in rows.Fill(memberTemp, InOrder(guild))) row.Load(member);
    }

    /// <summary>By office, then those who are online, then by points.</summary>
    public static List<Hashtable> InOrder(Hashtable? guild) => [.. (HashtableTool.ToList<Hashtable>(guild?["members"]) ?? [])
        .OrderBy(static member => member.GetVal("position", 2)).ThenByDescending(static member => member.GetVal("is_online", 0) != Friendship.Offline)
        .ThenByDescending(static member => member.GetVal("weiwang", 0)).ThenBy(static member => member.GetVal("id", 0))];
}
