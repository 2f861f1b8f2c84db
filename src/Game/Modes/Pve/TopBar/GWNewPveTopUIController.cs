using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The top bar of fights against monsters: pause, speed, automatic battle, the player's hero, and what the fight has brought so far.</summary>
public sealed class GWNewPveTopUIController : Component
{
    /// <summary>The guide that shows the automatic battle. There is none before.</summary>
    const int AutoBattleGuide = 28;

    const string AutoKey = "pveAi", SpeedKey = "pveSpeed";

    static float[]? speedUpNumberList;

    public Button stopBt = null!, speedUpBt = null!;

    /// <summary>Only there if the developers' console is open when the fight begins.</summary>
    public Button oneKillBt = null!;

    public Label speedUpContext = null!;

    /// <summary>Of the label while the fight is sped up.</summary>
    public Color speedUpColor = Color.White;

    /// <summary>Lies on the speed button while the fight is sped up.</summary>
    public SceneObject speedUpGlow = null!;

    public GWNewPveTopRoleInfo roleInfo = null!;
    public GWNewPveAiBt aiBt = null!;

    /// <summary>The counters; each mode has one.</summary>
    public GWNewPveTopUiBoxPrize boxPrize = null!;
    public SceneObject coinChallengeParent = null!;

    /// <summary>The coins that have reached the bar.</summary>
    public Label coinChallengePrizeNumber = null!;

    /// <summary>Where coins fly to, and what holds them meanwhile.</summary>
    public UiRect coinIcon = null!;
    public SceneObject coinFlights = null!;

    /// <summary>0 is normal speed.</summary>
    int _speedIndex;
    int _recordCoinNumber;
    PveWorld? waves;

    static int _maxSpeedIndex => Player.haveMonthCard ? 2 : 1;

    /// <summary>The factor of the chosen speed.</summary>
    public float GetCurrentSpeedUp() => _speedIndex == 0 ? 1 : speedUpNumberList![_speedIndex - 1];

    public void Load()
    {
        speedUpNumberList ??= ZMethodTool.Split(GamePara.gameConfig.GetVal("pve_sudu_key", ""), '|', 1f);
        var isCoinChallenge = GameWidget.FightType == GamePara.fightTypeCoinChallenge;
        coinChallengeParent.Active = isCoinChallenge;
        boxPrize.Object.Active = !isCoinChallenge;
        aiBt.Object.Active = !isCoinChallenge && Novice.IsTaught(AutoBattleGuide);
        oneKillBt.Object.Active = !isCoinChallenge && Ui.Object.FindBelow<IDeveloperConsole>() is not null;
        stopBt.Object.Active = Novice.current is not { BlocksScreen: true };
        roleInfo.Load(GameWidget.Hero!);
    }

    /// <summary>Goes on as the player has left the last fight, and counts this one's boxes.</summary>
    public void InitShow(PveWorld world)
    {
        waves = world;
        world.boxEvent += SetCreateBox;
        boxPrize.Object.Active = world.HasBoxes;
        if (Settings.Int(KeyOf(AutoKey)) == 1 && aiBt.Object.Active && !aiBt.OpenAi()) aiBt.ClickSetAIBt();
        SetSpeed(Math.Min(Settings.Int(KeyOf(SpeedKey)), _maxSpeedIndex));
    }

    public void StopAiAndRecord()
    {
        if (aiBt.Object.Active) Settings.Set(KeyOf(AutoKey), aiBt.OpenAi() ? 1 : 0);
        Settings.Set(KeyOf(SpeedKey), _speedIndex);
        Settings.Save();
        aiBt.Stop();
    }

    /// <summary>Adds coins that have arrived.</summary>
    public void SetCoinChallenge(int number)
    {
        _recordCoinNumber += number;
        coinChallengePrizeNumber.Text = $"x{_recordCoinNumber}";
    }

    protected override void OnWake()
    {
        stopBt.Clicked += _ClickStopBt;
        oneKillBt.Clicked += static () => NewPveManager.pveWorld?.OneKill();
        speedUpBt.Clicked += () => SetSpeed(_speedIndex < _maxSpeedIndex ? _speedIndex + 1 : 0);
    }

    protected override void OnDestroy() => waves?.boxEvent -= SetCreateBox;

    static string KeyOf(string setting) => Player.userId + setting;

    static void _SetStop(bool isStop)
    {
        if (GameWidget.FightType == GamePara.fightTypeCoinChallenge) CoinChallengeWorld.PauseCoinChallengeWorld(isStop);
        else NewPveManager.PauseWorld(isStop);
    }

    void SetCreateBox(TSEntity monster, int number) => boxPrize.CreateBox(monster.Transform.Position, number);

    void SetSpeed(int index)
    {
        _speedIndex = index;
        NewPveManager.SetTimeScale(GetCurrentSpeedUp());
        speedUpContext.Text = $"{index + 1}x";
        speedUpContext.Color = index > 0 ? speedUpColor : Color.White;
        speedUpGlow.Active = index > 0;
    }

    void _ClickStopBt()
    {
        if (NFFight.current is not { fightEnd: false }) return;
        aiBt.Stop();
        _SetStop(true);
        var question = Ui.Open<ZGameDialog>();
        question?.Open("游戏已经暂停，是否继续游戏", static () => _SetStop(false), Leave, canMaskCancel: false, canButCancel: true, "继续游戏", "退出战斗", "暂停");
        question?.ConfirmBy(Key.Space);
        // Esc has paused the fight, and lets it go on.
        question?.confirmBut.Object.Add(new BackKey());

        static void Leave()
        {
            if (GameWidget.FightType == GamePara.FIGHT_TYPE_SIMPLE_PVE) NewPveWidget.fightResult = NewPVEResult.Lost;
            GameWidget.instance?.OnClickExitBtn();
        }
    }
}
