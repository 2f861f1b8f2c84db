/*
 * Maps task events to functions that compute a goal's current value from the player's records.
 * Nothing is counted or stored here, so each Read reflects the records at that moment. Callers can
 * list the events with All or test one with Has before they Read it.
 */
namespace Keepfall.LocalServer;

/// <summary>The goals of tasks that a player's records already tell.</summary>
static class PlayerFacts
{
    /// <summary>
    /// Machine counts only parts in use that have a row in "castle_parts" and that
    /// ResidentCastle.Acts accepts; a part without a row is passed over.
    /// </summary>
    static readonly Dictionary<TaskEvent, Func<Player, int>> all = new()
    {
        [TaskEvent.Grade] = static player => player.Get<Heroes>().Grade,
        [TaskEvent.Points] = static player => player.Get<Standing>().BestPoints,
        [TaskEvent.Heroes] = static player => player.Get<Heroes>().WornSkins.Count,
        [TaskEvent.Skills] = static player => player.Get<Skills>().Levels.Count,
        [TaskEvent.Parts] = static player => player.Get<Castles>().PartSkins.Count,
        [TaskEvent.Castle] = static player => PartsInUse(player).Count(),
        [TaskEvent.Machine] = static player =>
            PartsInUse(player).Count(static part => Tables.Get("castle_parts").Find(part.Id) is { } row && ResidentCastle.Acts(row)),
        [TaskEvent.CastleLevel] = static player => player.Get<Castles>().Level,
        [TaskEvent.Build] = static player => player.Get<Buildings>().All[MainSystemType.Main].Level,
        [TaskEvent.TowerTop] = static player => player.Get<CastleChallenge>().HighestLevel,
        [TaskEvent.GalleryLike] = static player => new CastleGallery(player.Realm).LikesOf(player.Id),
    };

    public static IEnumerable<TaskEvent> All => all.Keys;

    public static bool Has(TaskEvent what) => all.ContainsKey(what);

    /// <summary>
    /// An event outside the table throws KeyNotFoundException, so Has must hold first.
    /// </summary>
    public static int Read(TaskEvent what, Player player) => all[what](player);

    /// <summary>
    /// Parses the layout anew on each call, so Castle and Machine follow its changes.
    /// </summary>
    static IEnumerable<PlacedPart> PartsInUse(Player player) => PlacedPart.ParseLayout(player.Get<Castles>().Played.Parts)!;
}
