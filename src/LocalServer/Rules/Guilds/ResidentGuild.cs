/*
 * Holds what the residents' guilds begin with: Guild.Find copies an entry into the shared record
 * of its id while that is still empty, and later changes stay in the record.
 */
namespace Keepfall.LocalServer;

/// <summary>A guild that residents founded, as it was then.</summary>
sealed record ResidentGuild(string Name, int Emblem, int Level, Admission Admission, string Notice)
{
    /// <summary>
    /// Steps of 3 give guild 1 the indexes 4 to 25 and guild 2 those from 28, so a ninth member
    /// would be in both.
    /// </summary>
    const int Size = 8;

    public static readonly ResidentGuild[] All =
    [
        new("晨风公国", 1, 2, Admission.AtOnce, "一起垒砖，一起守城。"),
        new("银叶公国", 2, 4, Admission.Reviewed, "先交朋友，再上战场。"),
        new("铁匠公国", 8, 6, Admission.Closed, "人手已够，感谢关注。"),
        new("橡果公国", 6, 3, Admission.AtOnce, "慢慢长，也能长成大树。"),
        new("蔷薇公国", 14, 1, Admission.AtOnce, "墙要牢，花也要开。"),
        new("石桥公国", 16, 2, Admission.Reviewed, "过桥的都是客人。"),
        new("夜鸮公国", 18, 4, Admission.AtOnce, "夜里也有人守城。"),
        new("鲸湾公国", 20, 5, Admission.Reviewed, "风浪再大，城不挪窝。"),
    ];

    /// <summary>Of neighbouring points, the strongest last.</summary>
    public IEnumerable<Resident> Members => Enumerable.Range(0, Size).Select(index => Resident.All[24 * Id - 20 + 3 * index]);

    /// <summary>
    /// Follows from the place in All, so reordering the entries would tie saved guilds to other
    /// founders.
    /// </summary>
    public int Id => Array.IndexOf(All, this) + 1;

    /// <summary>
    /// Null for 0, a negative id or one past the last.
    /// </summary>
    public static ResidentGuild? Find(int id) => All.ElementAtOrDefault(id - 1);

    public static bool IsTaken(string name) => Array.Exists(All, guild => guild.Name == name);

    /// <summary>The one that the resident founded with others.</summary>
    public static ResidentGuild? Of(Resident resident) => Array.Find(All, guild => guild.Members.Contains(resident));
}
