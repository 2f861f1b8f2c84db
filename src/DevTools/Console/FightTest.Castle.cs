/*
 * Takes the castle parts one after another through building, firing and destruction on the left
 * map of the current fight. TestCastle is a routine: its waits let the game run between steps, and
 * StartTest yields it after the skills. Each round records what it builds in harmUnits, including
 * supporting walls and carriers, and destroys it all before the next part uses the same place.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Builds, fires and destroys each castle part on the left side.</summary>
public static partial class FightTest
{
    const int WallId = 7000, BaseId = 7004, FirstPartId = -99099, Row = 2;

    const string FireFaster = "加速发射";

    public static IEnumerator TestCastle(List<NFCastleItemConfig> allCastleCom)
    {
        var map = NFFight.current!.map!.loadL;
        var (wallConfig, banConfig) = (NFCastleItemConfig.GetConfig(WallId)!, NFCastleItemConfig.GetConfig(BaseId)!);
        var startIndex = FirstPartId;
        // Holds rather than plain references, since a unit may be gone by the time it is fired or
        // destroyed; Value is then null.
        List<Held<NFHarmableUnit>> harmUnits = [];
        foreach (var (index, item) in allCastleCom.Index())
        {
            var name = GetNameByTemplateId(item.servantName);
            Log.Info($"({index + 1}/{allCastleCom.Count})城堡组件:({item.castleID})({item.servantName})[{name}]");
            harmUnits.Clear();
            // An extension is not placed on the map by itself. The part with BaseId is built in
            // its stead and the extension is then created on that.
            var carrier = item.castleHS.GetVal("type", 0) == (int)PartShape.PartType.Extension ? banConfig : item;
            // Lines up the right edge at column 2, or at 4 for wide parts: widths 1, 2 and 3 give
            // x = 2, 1 and 0, and width 4 gives 1. For an extension its own width picks the edge,
            // but the carrier's width is subtracted.
            var x = (item.width >= 4 ? 4 : 2) - carrier.width + 1;
            foreach (var (dx, dy, _) in carrier.cellKVPs.Where(static cell => cell.Kind == (int)CellKind.Mounted).Distinct())
            {
                Build(wallConfig, x + dx, Row + dy);
                yield return new WaitSeconds(.1f);
            }
            var unit = Build(carrier, x, Row);
            if (carrier != item)
            {
                yield return new WaitSeconds(.1f);
                // From here on unit is the extension, so firing tests that and not its carrier.
                // Both are in harmUnits.
                unit = Keep(map.CreateExtUnit(item.castleID, SkinOf(item), unit.Value, -1, -1));
            }
            Relink(map);
            yield return new WaitSeconds(.3f);

            if (unit.Value?.HasCollecter(FireFaster) == true)
            {
                Log.Info($"激发:[{name}]");
                unit.Value.SetP(FireFaster, 1000f);
                yield return new WaitSeconds(3);
            }
            Log.Info($"销毁:[{name}]");
            // The last built goes first: the extension before its carrier, and the walls at the
            // end.
            foreach (var built in Enumerable.Reverse(harmUnits))
            {
                if (built.Value is { } doomed) doomed.Harm(NFHarmEvent.Create(doomed.quality, doomed.lv, null, DeadlyHarm, doomed, doomed));
                yield return new WaitSeconds(.1f);
            }
            yield return new WaitSeconds(1);
        }

        Held<NFHarmableUnit> Build(NFCastleItemConfig config, int x, int y) => Keep(map.CreateUnit(x, y, config, startIndex++, SkinOf(config), hasTemp: true));

        Held<NFHarmableUnit> Keep(NFHarmableUnit? unit)
        {
            harmUnits.Add(unit?.Hold() ?? default);
            return harmUnits[^1];
        }
    }

    static int SkinOf(NFCastleItemConfig part) => GamePara.GetCastlePartsDefaultSkinByCastleId(part.castleID);

    static void Relink(LoadMap map)
    {
        foreach (var page in map.Pages) page.SetFollow();
        foreach (var plugin in map.pluginToStagePageDic.Keys) map.SetPluginPage(plugin);
        foreach (var page in map.Pages) page.parentTrans?.LocalRotation = Quaternion.Identity;
        map.SetAllTargetLayer();
    }
}
