namespace Keepfall.LocalServer;

/// <summary>The master of an arena, or who challenges him.</summary>
sealed record ArenaFighter(int Id, int Hero, int Skin)
{
    public bool IsResident => Resident.Find(Id) is not null;

    public static ArenaFighter Of(Resident resident) => new(resident.Id, resident.Hero, 0);

    public static ArenaFighter Of(Player player)
    {
        var heroes = player.Get<Heroes>();
        return new(player.Id, heroes.Played, heroes.WornSkins[heroes.Played]);
    }

    /// <summary>As clients read it, in the list of arenas and in the arena itself.</summary>
    public object ToClient(Realm realm)
    {
        var person = Person.Find(realm, Id);
        return new { id = Id, name = person?.Name, head = person?.Head, headbox = person?.Frame, title = person?.Title, roleid = Hero, skinid = Skin };
    }
}
