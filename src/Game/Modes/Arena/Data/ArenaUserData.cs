using System.Collections;

namespace Keepfall.Game;

/// <summary>The master of an arena, or who challenges him.</summary>
public sealed record ArenaUserData(string userName, int userId, int head, int headBox, int title)
{
    public int roleid { get; init; }

    public int skinid { get; init; }

    public static ArenaUserData Of(Hashtable row)
    {
        var hero = row.GetVal("roleid", 0);
        return new(row.GetVal("name", ""), row.GetVal("id", 0), row.GetVal("head", 0), row.GetVal("headbox", 0), row.GetVal("title", 0))
        {
            roleid = hero,
            skinid = row.GetVal("skinid", 0) is not 0 and var skin ? skin : hero == 0 ? 0 : GamePara.GetRoleDefultSkinId(hero),
        };
    }

    /// <summary>As a <see cref="PersonView"/> reads it.</summary>
    public Hashtable ToPerson() => new() { ["head"] = head, ["headbox"] = headBox, ["name"] = userName, ["title"] = title };

    /// <summary>The first is the master, the second the challenger.</summary>
    public static (ArenaUserData? Master, ArenaUserData? Challenger) Pair(Hashtable arena)
    {
        var users = (HashtableTool.ToList<Hashtable>(arena["users"]) ?? []).ConvertAll(Of);
        return (users.ElementAtOrDefault(0), users.ElementAtOrDefault(1));
    }
}
