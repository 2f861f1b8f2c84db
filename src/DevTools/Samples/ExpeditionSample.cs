/*
 * Enters a sample player, writes the state of a map into its data and only then opens the screen,
 * so that the screen finds the data filled. Fill does the writing from the map's tables and can be
 * called with another player and width.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Fills the expedition's screen for the studio: the first lands are uncovered, and the player holds three castles.</summary>
public sealed class ExpeditionSample : Component
{
    const int Stamina = 64, Columns = 22;

    static readonly int[] held = [45, 43, 44];

    /// <summary>Gives the player a map.</summary>
    /// <param name="columns">How many are uncovered, from the left.</param>
    public static void Fill(ZUserData player, int columns)
    {
        player.bigMap_PhysicalPower = Stamina;
        player.UpdateTiliTime(600);
        player.UpdateBigMapCurrentPos($"{LatticeMap.Start.X},{LatticeMap.Start.Y}");
        player.UpdateBigMapMasks(GamePara.bigmap_latticeHts.Keys.Where(cell => cell.X < columns).ToList());
        // Passes the cells on every third diagonal: (0, 0), (1, 2) and (3, 0), but not (1, 1).
        player.UpdateBigMapPass(GamePara.bigmap_latticeHts.Keys.Where(cell => cell.X < columns && (cell.X + cell.Y) % 3 == 0).ToList());
        player.UpdateBigMapMonsters(Seen(GamePara.bigmap_monsterHts));
        player.UpdateBigMapBoxs(Seen(GamePara.bigmap_boxHts));
        player.UpdateBigMapCastles(Seen(GamePara.bigmap_castleHts));
        // The held numbers are compared with the id column, while the update takes the table's
        // key. It comes after the list of seen castles, whose times are 0.
        foreach (var (id, castle) in GamePara.bigmap_castleHts)
            if (held.Contains(castle.GetVal("id", 0))) player.UpdateBigMapCastles(id, GamePara.GetServerTimeTick());

        // A thing without an x counts as in column 0, so it is seen whenever columns is above 0.
        List<Hashtable> Seen(Dictionary<int, Hashtable> things) =>
            [.. things.Where(thing => thing.Value.GetVal("x", 0) < columns).Select(static thing => new Hashtable { ["id"] = thing.Key, ["time"] = 0L })];
    }

    protected override void OnStart()
    {
        var player = SamplePlayer.Enter();
        Fill(player, Columns);
        player.UpdateBigMapPowerBuff(20);
        Object.FindBelow<BigMapWidget>()!.Open();
    }
}
