namespace Keepfall.Game;

/// <summary>Starts a fight from its setup; every mode enters the fight scene here.</summary>
public static partial class LoadingConfig
{
    public const string FightScene = "fightScene3D 003", DeadBallScene = "fightScene3D DeadBall", CastleCoreScene = "fightScene3D CastleCore";

    /// <summary>
    /// Seconds of every frame of a standalone fight, from its loading on. Bones, tweens, shows and relayed events move by frames and the rules read
    /// them, so only equal frames let one seed give one fight.
    /// </summary>
    public const double StandaloneFrame = 1 / 60.0;

    /// <summary>Completes and checks the setup, hands it to the player's data and changes to the fight's scene.</summary>
    /// <returns>False when the fight can't take place; the player has been told.</returns>
    public static bool StartFight(FightDataStruct ht)
    {
        if (ht.type == GamePara.FIGHT_TYPE_DoubleCooperation_PVE) DoubleCooperationData(ht);
        else if (ht.type == GamePara.FIGHT_TYPE_THREE) ThreeData(ht);

        var ui = ZUITool.instance;
        ui?.CloseWaitingMask();
        if (ui?.CheckMatchStateTips() == true) return false;
        var scene = ht.scenename is { Length: > 0 } named ? named : ht.type == GamePara.FIGHT_TYPE_DEADBALL ? DeadBallScene : FightScene;
        if (!FightSetupCheck.Repair(ht, scene))
        {
            ui?.ShowMessage(CantStartText);
            return false;
        }
        // Older replays have the rules beside the setup.
        if (ht.otherData[ZUserData.RulesKey] is System.Collections.Hashtable rules) Player.SetJBSBattleData(rules);
        DeadballLogic.Configure(ht);
        ui?.UnLoadAllUi(includeOpen: true);
        ht.LocalSeed = Rng.NextSeed();
        ZUserData.instance!.fightData = ht;
        World.FixedFrame = RunsAlone(ht.type) ? StandaloneFrame : null;
        (LoadMap.NCWidth, LoadMap.NCHeight) = GridOf(ht);
        // The tutorial loads its first fight itself.
        if (ht.type != GamePara.FIGHT_TYPE_NOVICE_FIRST) VLaunch.LoadLevel(scene);
        return true;
    }

    /// <summary>For a fight that the player takes part in: left on, the flags would make it drop frames and events, or show another player's side.</summary>
    /// <param name="room">The result of the room before may still come, and must not end this fight.</param>
    static void ForgetEarlierFight(int room)
    {
        Player.isAllEnemyIsAI = Player.isQuickly = Player.isWatch = Player.isReplay = false;
        Player.roomId = room;
    }

    /// <summary>Taken from the setup for every fight, so that one mode's grid doesn't stay for the next fight.</summary>
    static (int Columns, int Rows) GridOf(FightDataStruct ht) => ht.otherData["castleCoreData"] is System.Collections.Hashtable level
        ? (level.GetVal("width", CastleRules.StandardColumns), level.GetVal("height", 15))
        : (CastleRules.StandardColumns, ht.baseData.GetVal("maxMapLatticeY", GamePara.CastleRows));

    static void AddUnits(FightDataStruct ht, params IEnumerable<string?> units)
    {
        foreach (var unit in units)
            if (unit is { Length: > 0 } && !ht.units.Contains(unit)) ht.units.Add(unit);
    }
}
