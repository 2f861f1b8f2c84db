/*
 * Reports the player's castle levels, layouts and skins, and passes changes on to his Castles.
 * Normal and tournament layouts travel through the same calls, told apart by the castle type.
 */
namespace Keepfall.LocalServer;

/// <summary>The castle's level, layouts and skins.</summary>
static class CastleCalls
{
    /// <summary>The "castle_type".</summary>
    const int Normal = 1, Tournament = 2;

    [Call]
    static Hashtable[] GetCastlesComs(Player player)
    {
        var castles = player.Get<Castles>();
        // The tournament castle takes its level from the parameter table, the same for every
        // player, and its layout in use is always 1.
        return
        [
            Record(Normal, castles.Level, castles.InUse, castles.Layouts),
            Record(Tournament, Tables.Parameters.Int("jbs_castle_level"), 1, castles.TournamentLayouts),
        ];
    }

    [Call]
    static object GetUserCastleCards(Player player) => player.Inventory.HeldRows(PrizeType.castle_card);

    [Call]
    static object GetAllCastleSkins(Player player) => player.Inventory.Held(PrizeType.castle_skin);

    /// <summary>
    /// Skins now set on parts are added to those in the inventory, without duplicates.
    /// </summary>
    [Call]
    static object GetAllPartSkin(Player player) => player.Inventory.Held(PrizeType.part_skin).Union(player.Get<Castles>().PartSkins.Values);

    [Call]
    static void UpdateCastleLevel(Player player) => player.Get<Castles>().LevelUp();

    /// <summary>
    /// Any type other than 2 saves to the normal layouts.
    /// </summary>
    [Call]
    static void InsertCastleComs(Player player, string layout, int number, int type) => player.Get<Castles>().Save(number, type == Tournament, layout);

    [Call]
    static void UpdateCastleFormation(Player player, int number) => player.Get<Castles>().Use(number);

    [Call]
    static void UpdateCastleSkin(Player player, int number, int skin, int type) => player.Get<Castles>().SetPedestal(number, type == Tournament, skin);

    [Call]
    static void UpdatePartSkin(Player player, int part, int skin) => player.Get<Castles>().SetPartSkin(part, skin);

    static Hashtable Record(int type, int level, int inUse, CastleLayout[] layouts)
    {
        var record = new Hashtable { ["castle_type"] = type, ["level"] = level, ["is_castle"] = inUse };
        // The client's keys count from 1: index 0 becomes "castle1" and "castle_skin1".
        foreach (var (index, layout) in layouts.Index())
        {
            record["castle" + (index + 1)] = layout.Parts;
            record["castle_skin" + (index + 1)] = layout.Pedestal;
        }
        return record;
    }
}
