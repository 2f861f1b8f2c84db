namespace Keepfall.LocalServer;

/// <summary>A castle in a war between guilds, as the attacks have left it.</summary>
sealed class WarCastle
{
    /// <summary>The player or resident who guards it.</summary>
    public int Id { get; init; }

    public string Name { get; init; } = "";

    public int Points { get; init; }

    /// <summary>Null for a resident, who is worked out for each attacker.</summary>
    public Guard? Guard { get; init; }

    /// <summary>Those that are left.</summary>
    public int Stars { get; private set; } = NFRole.Stars;

    /// <summary>The share of the guard's health that is left.</summary>
    public float Health { get; private set; } = 1;

    /// <summary>The parts that stand, as a layout. Null before the first attack.</summary>
    public string? Ruins { get; private set; }

    /// <summary>Who is attacking it since when; 0 for nobody.</summary>
    public int Attacker { get; private set; }
    public DateTimeOffset Since { get; private set; }

    public bool IsTaken => Stars == 0;

    public static WarCastle Of(Realm realm, int id)
    {
        var person = Person.Find(realm, id)!;
        return new() { Id = id, Name = person.Name, Points = person.Points, Guard = person.IsResident ? null : Guard.Of(realm.GetPlayer(id)) };
    }

    public void Hold(int attacker, DateTimeOffset now) => (Attacker, Since) = (attacker, now);

    public void Release() => Attacker = 0;

    /// <summary>Leaves it as an attack has. Returns the stars taken.</summary>
    public int Damage(int stars, float health, string? ruins)
    {
        var taken = Stars - stars;
        (Stars, Health, Ruins) = (stars, health, ruins ?? Ruins);
        return taken;
    }
}
