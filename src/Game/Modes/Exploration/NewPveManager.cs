using System.Collections;

namespace Keepfall.Game;

/// <summary>The fights of the exploration.</summary>
public static class NewPveManager
{
    /// <summary>The world of the exploration fights.</summary>
    public static PveWorld? pveWorld;

    /// <summary>The level being fought.</summary>
    public static NewPveData? currentData;
    public static string levelId = "";

    /// <summary>The monster on the map for which the player fights; empty when nothing is to be reported.</summary>
    public static string monsterId = "";

    /// <summary>The level hides its crossbow or has no castle: projectiles pass its pedestal.</summary>
    public static bool isCross;

    /// <summary>The damage of the last fight, by skill and by the row of the monster.</summary>
    public static Dictionary<int, float> skillCreateHarmDic = [], monsterCreateHarmDic = [];

    /// <summary>The hero experience with which the player began the fight.</summary>
    public static int experience;

    static readonly Dictionary<int, NewPveData> _pveDataDic = [];

    /// <summary>Takes the tables of levels, of enemy castles and of enemy heroes.</summary>
    public static void SetPveDicData(Dictionary<int, Hashtable> levels, Dictionary<int, Hashtable> castles, Dictionary<int, Hashtable> heroes)
    {
        foreach (var (id, row) in levels) _pveDataDic[id] = NewPveData.Read(row, castles, heroes);
    }

    public static void ClearPveDicData() => _pveDataDic.Clear();

    public static NewPveData? GetPveData(string levelName) => _pveDataDic.GetValueOrDefault(levelName.GetStrVal(0));

    /// <summary>Starts the fight for a monster of the map.</summary>
    public static void StartFight(string levelName, string monster)
    {
        if (GetPveData(levelName) is not { } level)
        {
            Log.Error($"There is no level {levelName}.");
            return;
        }
        monsterId = monster;
        experience = ZUserData.instance!.GetUserField(UserDataFieldType.英雄经验);
        LoadingConfig.StartFight(LoadingConfig.MonsterLevel(levelName, level));
    }

    /// <summary>Makes a setup the level being fought.</summary>
    public static void SetLevel(string levelName, NewPveData level)
    {
        levelId = levelName;
        currentData = level;
        isCross = level.noNuPao || !level.hasCastle;
    }

    /// <summary>Opens the world, once the fight's entrance show is over.</summary>
    public static void StartWorld()
    {
        if (currentData is not { } level || NFFight.current is not { } fight) return;
        (pveWorld ??= new()).Open(level, fight);
        NFController.current?.OpenMonsterJudge(pveWorld);
        World.Find<PveStage>()?.Play(pveWorld, level);
        GameWidget.instance?.newPveTopUIController?.InitShow(pveWorld);
        PauseWorld(true);
        NewMasterDialog.OpenNewMasterDialog(levelId.GetStrVal(0), static () =>
        {
            PauseWorld(false);
            if (Novice.JudgeNoviceIsNotRunning()) Novice.StartNovice(-1);
        });
    }

    public static void PauseWorld(bool stop) => pveWorld?.PauseFight(stop);

    /// <inheritdoc cref="VyrWorld.SetTimeScale"/>
    public static void SetTimeScale(float scale) => VyrWorld.SetTimeScale(scale);

    /// <summary>Closes the world. The fight itself goes on until it is ended or left.</summary>
    public static void StopFight()
    {
        if (pveWorld is not { isBreak: false } world) return;
        PveStage.Current?.Stop();
        NFController.current?.CloseMonsterJudge(world);
        world.Close();
    }

    /// <summary>The level is over: reports it and ends the fight.</summary>
    /// <param name="boxes">The boxes that monsters have dropped.</param>
    /// <param name="healthLeft">The share of the hero's health, with two decimals.</param>
    internal static void EndFight(bool won, int boxes, int seconds, string healthLeft)
    {
        GameWidget.instance?.newPveTopUIController?.StopAiAndRecord();
        StopFight();
        List<Prize>? prizes = null;
        var report = monsterId.Length == 0
            ? null : ZUserData.NewPveFightEnd(answer => prizes = answer, won ? 1 : 0, monsterId, boxes, seconds, 0, 0, healthLeft);
        NFFight.current?.EndWithResult(won, report, () => ZUITool.instance?.ShowMonsterResult(won, prizes ?? [], isNewPve: true));
    }

    public static void OpenTestDialog() => ZUITool.instance?.Open<NewPveTest>();
}
