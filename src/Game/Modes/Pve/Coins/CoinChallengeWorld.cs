namespace Keepfall.Game;

/// <summary>The coin challenge: one large monster that drops coins as it is hurt, and a chest for each quarter of its health.</summary>
public sealed class CoinChallengeWorld : VyrWorld
{
    /// <summary>Its row among the levels holds the monster, and what ends the fight.</summary>
    const string Level = "1000";

    /// <summary>Seconds in which the last coins reach the counter.</summary>
    const float LastFlight = 2.5f;

    /// <summary>Made for the first fight and used again.</summary>
    public static CoinChallengeWorld? instance;

    /// <summary>The chosen difficulty.</summary>
    public static CoinChallengeWidget.CoinChallengeDiffculty diffculty;
    public static CoinChallengeData? data;

    /// <summary>The damage of the last fight, by skill.</summary>
    public static Dictionary<int, float> skillCreateHarmDic = [];

    readonly MonsterUnits units = new();
    EndTaskComponent _endTaskComponent = null!;
    TSEntity _monster = null!;

    /// <summary>The damage so far, at most the whole health.</summary>
    float _createHarm;

    /// <summary>The drops of coins, and the chests, that it has earned.</summary>
    int coinDrops, boxDrops;

    public static NewPveData? levelData => NewPveManager.GetPveData(Level);

    /// <summary>Starts a fight, from which the player returns to the menu.</summary>
    public static void StartCoinChallenge(CoinChallengeWidget.CoinChallengeDiffculty difficulty)
    {
        MainUIManager.openWidget = NFFight.Jump(SystemType.金币挑战);
        LoadingConfig.StartFight(Choose(difficulty, LoadingConfig.CoinChallenge()));
    }

    /// <summary>Completes the setup of a fight for a difficulty: the hero stands on a castle without parts.</summary>
    public static FightDataStruct Choose(CoinChallengeWidget.CoinChallengeDiffculty difficulty, FightDataStruct setup)
    {
        diffculty = difficulty;
        data = GamePara.GetCoinChallengeConf(difficulty);
        NewPveManager.SetLevel(Level, levelData!);
        setup.hiddenNJ = true;
        setup.bg = levelData!.bgName;
        setup.castleL = new() { level = setup.castleL.level, test_com = FightDataStruct.CastleData.NoParts };
        setup.castleR = LoadingConfig.EmptyField;
        setup.castleR.level = data.unlockLevel;
        return setup;
    }

    /// <summary>Opens the world, once the fight's entrance show is over.</summary>
    public static void StartCoinChallengeWorld()
    {
        if (NFFight.current is { } fight) (instance ??= new()).Open(fight);
    }

    public static void PauseCoinChallengeWorld(bool isStop) => instance?.PauseFight(isStop);

    public static void StopCoinChallenge() => instance?.Close();

    public override void Close()
    {
        if (!isBreak) NFController.current?.CloseMonsterJudge(this);
        base.Close();
    }

    /// <summary>The damage in whole percent of the health.</summary>
    public int GetCurrentHarmRate() => (int)(100 * _createHarm / data!.FullHealth);

    protected override void CreateSystem()
    {
        AddSystem<EndTaskSystem>();
        AddSystem<DeadSystem>();
        AddSystem<HitSystem>();
        AddSystem<HpSliderSystem>();
        AddSystem<AnimationSystem>();
        AddSystem<FlyTrackSystem>();
    }

    protected override void CreateSpecialEntity()
    {
        (_createHarm, coinDrops, boxDrops) = (0, 0, 0);
        var level = CreateEntity("PveEntity", "", EntityType.Function)!;
        level.Object.Active = true;
        _endTaskComponent = level.AddTsComponent<EndTaskComponent>();
        _endTaskComponent.endTaskCallBack += _EndTaskCallBack;
        _endTaskComponent.totalTime = data!.time;
        _endTaskComponent.SetData(levelData!.endTask);
        _endTaskComponent.createMonsterNumber = 1;
        level.AddTsComponent<WorldStatisticalComponent>();
        NFController.current?.OpenMonsterJudge(this);
        CreateMonster(new(levelData.monsterDatas[0]));
    }

    void CreateMonster(CreateMonsterData wave)
    {
        _monster = CreateEntity(wave.templateid, wave.skin, EntityType.Monster)!;
        _monster.Transform.Position = wave.NextPlace;
        _monster.Object.Active = true;
        var row = GamePara.pveMonster[wave.summonId];
        var info = _monster.AddTsComponent<BaseInfoComponent>();
        info.SetData(wave);
        info.level = data!.unlockLevel;
        var flight = _monster.AddTsComponent<FlyTrackComponent>();
        flight.SetData(row.GetVal("fly_trail", 0));
        flight.Resume(SetFlyTrackType.Normal);
        var health = _monster.AddTsComponent<HpComponent>();
        health.type = SelfType.Monster;
        health.hp = health.maxHp = data.FullHealth;
        health.firm = row.GetVal("jiangu", 0);
        health.mandatoryDeadTime = row.GetVal("death_time", 0f);
        health.callback += _HpChange;
        _monster.AddTsComponent<AnimationComponent>().SetAnimName(row.GetVal("action_name", ""));
        Announce(units.Start(_monster, CreateUnitParam.Create(info.level, createLevel: 1, -1, 1, info.skin)));

        var bar = CreateEntity(nameof(CoinChallengeHpSlider), "", EntityType.HpSlider)!;
        bar.Object.Active = true;
        var slider = bar.AddTsComponent<CoinChallengeHpSlider>();
        slider.SetCoinChallengeData(data.monsterHp[1], data.monsterHp[0]);
        slider.SetData(health, NewPveData.PlaceOf(row.GetVal("hp_location", "")).XY(), isBoss: true, info.level);
        slider.SetHeadShow(row);
    }

    /// <summary>Drops what a hit has earned.</summary>
    void _HpChange(NFHarmEvent harm, HpComponent health)
    {
        // The hit counts for the health only after this.
        _createHarm = Math.Clamp(health.maxHp - (health.hp - harm.Total), 0, data!.FullHealth);
        for (; coinDrops < data.CoinDropsAt(_createHarm); coinDrops++) Drop(CreateCoinType.Normal, data.hpGold);
        for (; boxDrops < data.BoxesAt(_createHarm); boxDrops++) Drop(CreateCoinType.Box, data.rateHpPrizeInfo[boxDrops].Coins);
    }

    void Drop(CreateCoinType type, int coins)
    {
        if (GameWidget.instance?.newPveTopUIController is { } bar) CoinFlyController.Load(type, _monster.Transform.Position, coins, data!.goldShow, bar);
    }

    void _EndTaskCallBack()
    {
        if (isBreak) return;
        // It may still be falling when the time is over.
        var won = _createHarm >= data!.FullHealth;
        skillCreateHarmDic = Find<WorldStatisticalComponent>()!.SkillCreateHarmDic;
        List<Prize> prizes = [];
        var report = ZUserData.instance!.GetCoinChallengeReward(
            diffculty, won, (int)_createHarm, swept: false, (int)recordRunTime, answer => prizes = ZUITool.instance?.GetAllPrize(answer) ?? []);
        Close();
        NFFight.current!.EndWithResult(won, report, () => ZUITool.instance?.ShowMonsterResult(isWin: true, prizes, isNewPve: false), LastFlight);
    }
}
