/*
 * Builds the view of one person that others get, in one shape for players and residents alike. See
 * takes a viewer and an id, tries the residents first and sends other ids through RequireOpen,
 * which refuses or hands back the player. One overload of Of then fills the properties: a player's
 * come from several of his records, a resident's from its own data, with fixed or derived values
 * for what it doesn't collect.
 */
namespace Keepfall.LocalServer;

/// <summary>What a player or a resident shows of itself to others.</summary>
sealed record PublicProfile(Person Person)
{
    public required int BestPoints { get; init; }
    public required int Wins { get; init; }
    /// <summary>
    /// A player's are summed over his heroes while Wins comes from Standing; a resident's are its
    /// wins plus losses.
    /// </summary>
    public required int Duels { get; init; }

    /// <summary>Of all heroes.</summary>
    public required int Grade { get; init; }

    /// <summary>The hero that is played, its skin and its deck.</summary>
    public required int Hero { get; init; }
    public required int Skin { get; init; }
    public required int[] Deck { get; init; }

    public required int FavouriteHero { get; init; }
    /// <summary>
    /// Falls back to the favourite hero alone when a player has chosen none.
    /// </summary>
    public required int[] ShownHeroes { get; init; }

    /// <summary>How many of each are owned; skins without the heroes' first ones.</summary>
    public required int HeroCount { get; init; }
    /// <summary>
    /// Held skins minus one per owned hero: 8 skins with 5 heroes give 3.
    /// </summary>
    public required int SkinCount { get; init; }
    public required int SkillCount { get; init; }
    public required int PartCount { get; init; }

    public required CastleLayout Castle { get; init; }
    public required int CastleLevel { get; init; }

    public static PublicProfile Of(Player player)
    {
        var (standing, heroes, castles) = (player.Get<Standing>(), player.Get<Heroes>(), player.Get<Castles>());
        return new(Person.Of(player))
        {
            BestPoints = standing.BestPoints,
            Wins = standing.Wins,
            Duels = heroes.Duels.Values.Sum(),
            Grade = heroes.Grade,
            Hero = heroes.Played,
            Skin = heroes.WornSkins[heroes.Played],
            Deck = player.Get<Decks>().Played,
            FavouriteHero = heroes.Favourite,
            ShownHeroes = heroes.Shown is { Length: > 0 } chosen ? chosen : [heroes.Favourite],
            HeroCount = heroes.WornSkins.Count,
            SkinCount = player.Inventory.Held(PrizeType.skin).Length - heroes.WornSkins.Count,
            SkillCount = player.Get<Skills>().Levels.Count,
            PartCount = castles.PartSkins.Count,
            Castle = castles.Played,
            CastleLevel = castles.Level,
        };
    }

    public static PublicProfile Of(Resident resident, DateOnly today)
    {
        // Serves as the shown deck and as the source of SkillCount, which skips zeros: 4, 0, 7
        // counts as 2.
        var deck = resident.DeckAt(resident.Grade);
        return new(Person.Of(resident, today))
        {
            BestPoints = resident.BestPoints,
            Wins = resident.Wins,
            Duels = resident.Wins + resident.Losses,
            Grade = resident.Grade,
            Hero = resident.Hero,
            Skin = Heroes.DefaultSkinOf(resident.Hero),
            Deck = deck,
            FavouriteHero = resident.Hero,
            ShownHeroes = [resident.Hero],
            HeroCount = 1,
            SkinCount = 0,
            SkillCount = deck.Count(static skill => skill != 0),
            PartCount = PlacedPart.ParseLayout(resident.Castle.Parts)!.DistinctBy(static part => part.Id).Count(),
            Castle = resident.Castle,
            CastleLevel = resident.CastleLevel,
        };
    }

    /// <summary>Refuses when the other shows his profile only to friends.</summary>
    public static PublicProfile See(Player viewer, int id)
    {
        // Residents return here, so the checks for deletion and openness apply to players only.
        if (Resident.Find(id) is { } resident) return Of(resident, viewer.Today);
        return Of(RequireOpen(viewer, id));
    }

    public static Player RequireOpen(Player viewer, int id)
    {
        var player = viewer.Realm.GetPlayer(id);
        // Comes before the openness check, so a deleted account is refused even to friends.
        Refuse.If(player.IsDeleted, "没有这个玩家");
        // One of three is enough: the viewer's own id, an open profile, or an entry in the
        // viewer's friend list.
        Refuse.Unless(id == viewer.Id || player.Get<Profile>().IsOpen || viewer.Get<Friends>().All.Contains(id), "对方没有公开个人资料");
        return player;
    }
}
