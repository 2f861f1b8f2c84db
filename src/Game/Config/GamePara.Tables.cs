using System.Collections;

namespace Keepfall.Game;

public static partial class GamePara
{
    /// <summary>What is worked out of the tables, or handed to others, once all fields are filled. Some need what stands above them.</summary>
    static readonly Action<Hashtable>[] steps =
    [
        Novice.SetTriggerGuiderData,
        ReadPveBuffs,
        _ => SplitSpecialFinds(),
        ReadActivities,
        _ => ReadHeroGrades(),
        _ => CreateNextLevelIds(),
        _ => IndexRaidBosses(),
        _ => ReadQualities(),
        _ => ReadParts(),
        ReadLevelRules,
        file => Language.SetLanguageData(HashtableTool.ToDict2<int, Hashtable>(file["language_conf"], "key")),
        _ => IndexTraining(),
        ListNpcNames,
        SortRankRewards,
        _ => SortRankUnlocks(),
        _ => ListSkins(),
        _ => DivideBoxes(),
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
        TableFields.Fill(file);
        foreach (var step in steps)
        {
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
