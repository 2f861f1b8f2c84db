namespace Keepfall.LocalServer;

/// <summary>A player or a resident as others see them: in lists, rankings and fights.</summary>
public sealed record Person(int Id, string Name, int Head, int Frame, int Title, int Points, string Location, Presence Presence)
{
    public bool IsOnline => Presence != Presence.Offline;

    public bool IsResident => Frame == ResidentMark.Frame;

    /// <summary>For plain text, where neither a frame nor the plate shows that it is a resident.</summary>
    public string PlainName => IsResident ? ResidentMark.Prefix + Name : Name;

    public static Person Of(Player player)
    {
        var profile = player.Get<Profile>();
        return new(player.Id, player.Name, profile.Head, profile.Frame, profile.Title, player.Get<Standing>().Points, profile.LocationName, player.Presence);
    }

    public static Person Of(Resident resident, DateOnly today) =>
        new(resident.Id, resident.Name, resident.Head, ResidentMark.Frame, resident.Title, resident.PointsOn(today), resident.Location, Presence.Free);

    /// <summary>Null for an id that nobody has, or whose account was deleted.</summary>
    public static Person? Find(Realm realm, int id) =>
        Resident.Find(id) is { } resident ? Of(resident, realm.Today) : realm.FindPlayer(id) is { IsDeleted: false } player ? Of(player) : null;
}
