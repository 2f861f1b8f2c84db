namespace Keepfall.Game;

/// <summary>
/// A name without a frame beside it. Residents, the computer players, and their guilds have the plate "AI" before theirs; in plain text,
/// such as that of a server or a record, they have the <see cref="Prefix"/>, which this text turns into the plate.
/// </summary>
public sealed class ResidentMark : Text
{
    public const string Prefix = "AI·";

    /// <summary>The head frame that says "AI". Nobody can own it.</summary>
    public const int Frame = 4010;

    const int FirstResident = 9001, FirstPlayer = 10001, FirstPlayersGuild = 1001;

    /// <summary>Between the plate and the name, as a share of the letters' size.</summary>
    const float Space = .25f;

    Sprite Plate => field ??= ZResTool.GetSprite(ZResTool.AtlasType.global, "mark-resident")!;

    public static bool IsResident(int userId) => userId is >= FirstResident and < FirstPlayer;

    /// <summary>The name in plain text.</summary>
    public static string NameOf(int userId, string name) => IsResident(userId) ? Prefix + name : name;

    public void Show(int userId, string name) => Text = NameOf(userId, name);

    public static bool IsGuildOfResidents(int guildId) => guildId is > 0 and < FirstPlayersGuild;

    public static string NameOfGuild(int guildId, string name) => IsGuildOfResidents(guildId) ? Prefix + name : name;

    public void ShowGuild(int guildId, string name) => Text = NameOfGuild(guildId, name);

    protected override Sprite? SpriteOf(int index) => Plate;

    protected override void Read(string from, TextStyle style, StyledText into)
    {
        if (from.StartsWith(Prefix, StringComparison.Ordinal))
        {
            into.AddGap(style.Size * StyledText.SpriteHeight * Plate.Size.X / Plate.Size.Y, style, sprite: 0);
            into.AddGap(style.Size * Space, style);
            from = from[Prefix.Length..];
        }
        base.Read(from, style, into);
    }
}
