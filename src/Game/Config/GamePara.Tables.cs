/*
 * Fills the table fields from the configuration file and then derives sorted lists, groups and
 * lookups from them. LoadTables passes the same file to TableFields.Fill and to each entry of
 * steps; entries written with _ ignore it and work on fields that are already filled, as
 * DivideBoxes does with pvpprize_config.
 */
using System.Collections;

namespace Keepfall.Game;

public static partial class GamePara
{
    /// <summary>Run after all table fields are filled, in this order: some steps use the results of earlier ones.</summary>
    static readonly Action<Hashtable>[] steps =
    [
        Novice.SetTriggerGuiderData,
        ReadMonsterAttacks,
        _ => SplitSpecialFinds(),
        ReadActivities,
        _ => ReadHeroGrades(),
        _ => CreateNextLevelIds(),
        _ => IndexRaidBosses(),
        _ => ReadQualities(),
        _ => SkillTypeCollection.Read(),
        _ => ReadParts(),
        ReadLevelRules,
        file => Language.SetLanguageData(HashtableTool.ToDict2<int, Hashtable>(file["language_conf"], "key")),
        _ => IndexTraining(),
        ListNpcNames,
        SortRankRewards,
        _ => SortRankUnlocks(),
        _ => ListSkins(),
        _ => DivideBoxes(),
        _ => DividePassLevels(),
        _ => DividePowerRows(),
        _ => OrderCastleGoods(),
        _ => ReadOneYuanPrizes(),
        ReadSevenDayRounds,
        ReadUiSounds,
        _ => InitBigmapHtData(),
        _ => MeasureCastle(),
        file => LoadStaticData(HashtableTool.ToDict2<int, Hashtable>(file["huodong_choujiang_conf"], "id")),
        ReadCoinChallenges,
        ReadExplorationLevels,
    ];

    static void LoadTables(Hashtable file)
    {
        // This stands outside the try below, so an exception from it reaches the caller and no
        // step runs.
        TableFields.Fill(file);
        foreach (var step in steps)
        {
            // Inside the loop, so that the steps after a failed one still run; whatever the failed
            // step had not yet assigned keeps its earlier value.
            try
            {
                step(file);
            }
            catch (Exception e)
            {
                // One table with a mistake must not keep players out of the game.
                Log.Error($"the configuration tables: {e}");
            }
        }
    }
}
