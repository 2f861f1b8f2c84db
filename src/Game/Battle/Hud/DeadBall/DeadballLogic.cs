using System.Collections;
using static Keepfall.Game.GamePara;

namespace Keepfall.Game;

/// <summary>Enters a dead-ball match: overrides the shared fight configuration until the search is cancelled or the fight is over.</summary>
public sealed class DeadballLogic : IJBSLogic
{
    const int MaxSkillLevel = 9;

    /// <summary>World units from the middle to each castle.</summary>
    const float CastleDistance = 27.5f;

    /// <summary>The instance that last changed the configuration.</summary>
    static DeadballLogic? latest;

    /// <summary>Puts the configuration back; null while it is unchanged.</summary>
    Action? restore;

    /// <summary>Fits the configuration to a fight that is about to load, and a ball game to its rules. A rejoined or watched one has had no search.</summary>
    public static void Configure(FightDataStruct fight)
    {
        if (fight.type != FIGHT_TYPE_DEADBALL)
        {
            latest?.InitConfig();
            return;
        }
        new DeadballLogic().ChangeConfig();
        ResetSkill(fight);
    }

    public void StartFight()
    {
        ChangeConfig();
        MatchSuperDialog.OnCancalPipei += InitConfig;
        ZUITool.instance?.SkipWidget(SystemType.匹配);
    }

    void ChangeConfig()
    {
        // Otherwise the overridden values would be saved as the ones to restore.
        latest?.InitConfig();
        latest = this;
        var (mapPos0, gameTime) = (gameConfig["MapPos0"], gameConfig["normalFightTime"]);
        var switches = (CREATE_RUBIES, CREATE_ENERGYBOX, CREATE_DEADBALL);
        restore = () =>
        {
            gameConfig["MapPos0"] = mapPos0;
            gameConfig["normalFightTime"] = gameTime;
            (CREATE_RUBIES, CREATE_ENERGYBOX, CREATE_DEADBALL) = switches;
            if (ZUserData.instance is { matchType: FIGHT_TYPE_DEADBALL } player) player.matchType = FIGHT_TYPE_1V1;
        };
        gameConfig["MapPos0"] = CastleDistance;
        gameConfig["normalFightTime"] = gameConfig.GetVal("deadballnormaltime", 0) + gameConfig.GetVal("deadballdeadtime", 0);
        CREATE_RUBIES = CREATE_ENERGYBOX = false;
        CREATE_DEADBALL = true;
        ZUserData.instance!.matchType = FIGHT_TYPE_DEADBALL;
        NFFight.OnFightStart += FightStart;
    }

    void InitConfig()
    {
        NFFight.OnFightStart -= FightStart;
        MatchSuperDialog.OnCancalPipei -= InitConfig;
        restore?.Invoke();
        restore = null;
    }

    void FightStart()
    {
        MatchSuperDialog.OnCancalPipei -= InitConfig;
        NFFight.current!.OnFightEnd += FightEnd;
        // A fight that is left early raises no end.
        NFFight.current.OnClosed += InitConfig;
    }

    void FightEnd(Hashtable target) => InitConfig();

    static void ResetSkill(FightDataStruct hs)
    {
        foreach (var skill in hs.userSkills.Values.SelectMany(static skills => skills)) skill.skilllv = Math.Min(skill.skilllv, MaxSkillLevel);
    }
}
