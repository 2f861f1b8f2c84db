namespace Keepfall.LocalServer;

/// <summary>Where two meet before a raid. It has its owner's id, who may be a resident. Times are those of <see cref="RaidHall.Now"/>.</summary>
/// <param name="isListed">Everybody can join it, and residents do.</param>
/// <param name="isMatched">The two have searched; it ends with their fight.</param>
sealed class RaidRoom(int owner, string name, int limit, string password, bool isListed, bool isMatched, double now)
{
    public const int LongestName = 12, MostLimit = 11;

    /// <summary>The heroes share the castle of this place in the table.</summary>
    const int UsualCastle = 2;

    public int Id => owner;

    public int? Guest { get; private set; }

    public IEnumerable<int> Members => Guest is { } guest ? [owner, guest] : [owner];

    public string Name { get; private set; } = name;

    public string Password { get; private set; } = password;

    /// <summary>The grade that a guest needs; 0 for none.</summary>
    public int Limit { get; private set; } = limit;

    public bool IsListed => isListed;

    public bool IsMatched => isMatched;

    public int Castle { get; private set; } = UsualCastle;

    public bool IsReady { get; private set; }

    /// <summary>When a guest last came, went or got ready. Residents answer some time later.</summary>
    public double Changed { get; private set; } = now;

    public RaidFight? Fight { get; set; }

    public bool IsFighting => Fight is { IsRunning: true };

    /// <summary>When each member was last here.</summary>
    public Dictionary<int, double> Seen { get; } = new() { [owner] = now };

    public void Enter(int guest, double now)
    {
        (Guest, IsReady, Changed) = (guest, isMatched, now);
        Seen[guest] = now;
    }

    public void Empty(double now) => (Guest, IsReady, Changed) = (null, false, now);

    public void SetReady(bool ready, double now) => (IsReady, Changed) = (ready, now);

    public void Choose(int castle)
    {
        Refuse.Unless(castle >= 1 && castle <= Tables.Get("doublecooperationpve_castle_conf").Count, "没有这座战塔");
        Castle = castle;
    }

    public void Rename(string name) => Name = CheckedName(name);

    public void Lock(string password) => Password = CheckedPassword(password);

    /// <param name="limit">1 for none, 2 to 10, or 11 for above 10.</param>
    public void Restrict(int limit) => Limit = CheckedLimit(limit);

    public static string CheckedName(string name) => PlayerText.IsPlain(name, LongestName) && name.Trim().Length > 0 && !name.HasPB(PlayerText.BannedWords)
        ? name.Trim() : throw new RefusedException("这个房间名不能用");

    public static string CheckedPassword(string password) =>
        password.Length is 0 or >= 3 and <= 6 && password.All(char.IsAsciiDigit) ? password : throw new RefusedException("请输入3-6位的数字密码");

    public static int CheckedLimit(int limit) => limit is >= 0 and <= MostLimit ? limit : throw new RefusedException("没有这个等级限制");
}
