using static Keepfall.Game.GamePara;

namespace Keepfall.Game;

/// <summary>The fight's time and its stages.</summary>
public sealed partial class GameWidget
{
    /// <summary>Seconds before the end of a phase in which it is announced.</summary>
    const int LastSeconds = 10;

    static readonly Color NormalTip = Color.Parse("afafaf"), GoldTip = Color.Parse("ffd544"), OvertimeTip = Color.Parse("ff3c61");

    float _times = -1;
    int lastCountDown = -1;
    bool _doubleEnergy, _addTimeModel, _startNormalModel;

    public StageBanner stageBanner = null!;

    /// <summary>The edge glow of each <see cref="StageBanner.Stage"/>.</summary>
    public Sprite[] circleTipSps = [];

    IEnumerable<Sprite> IShowsSprites.AllSprites => circleTipSps;

    /// <summary>Set while a world is paused.</summary>
    [RunTime] public bool stopTime;

    /// <summary>The dead-ball fight is in its death mode.</summary>
    [RunTime] public bool deadModel;

    static bool IsTutorialFight => FightType == FIGHT_TYPE_TUTORIAL;

    /// <summary>The second at which double energy begins; infinite in an exploration without it.</summary>
    static float DoubleEnergyTime()
    {
        if (!NFFight.IsPve) return energyAddSpeed2Time;
        if (pveEnergyAddSpeed2Time == -1) pveEnergyAddSpeed2Time = gameConfig.GetVal("pve_shuangbei_time", 0f);
        return pveEnergyAddSpeed2Time == 0 ? float.PositiveInfinity : pveEnergyAddSpeed2Time;
    }

    void TopTime()
    {
        if (NFFightSync.current is not { } sync || fight!.fightEnd || stopTime) return;
        var (total, elapsed, extra) = FightType switch
        {
            FIGHT_TYPE_SIMPLE_PVE => (NewPveManager.currentData?.totalTime ?? 0, TimeOf(NewPveManager.pveWorld), 0),
            fightTypeCoinChallenge => (CoinChallengeWorld.data?.time ?? 0, TimeOf(CoinChallengeWorld.instance), 0),
            FIGHT_TYPE_DoubleCooperation_PVE => (gameConfig.GetVal("normalFightTime", 0), sync.startCountdown, 0),
            // The death mode takes the place of the overtime.
            FIGHT_TYPE_DEADBALL => (gameConfig.GetVal("normalFightTime", 0), sync.startCountdown, 0),
            FIGHT_TYPE_TUTORIAL => (TutorialLevelController.current?.FightTime ?? 0, TutorialLevelController.current?.Elapsed ?? 0, 0),
            _ => (gameConfig.GetVal("normalFightTime", 0f), sync.startCountdown, addFightTime),
        };
        if (elapsed == _times) return;
        _times = elapsed;
        _SetStatusShow(total - extra, elapsed, extra);

        var showsTimeLeft = FIGHTTIME_SHOWTYPE == 0;
        if (showsTimeLeft && FightType == FIGHT_TYPE_DEADBALL) total = UpdateDeadBallPhase(elapsed);
        topTimeController.Object.SetActiveWithCheck(!showsTimeLeft || total != 0);
        if (!topTimeController.Object.Active) return;
        var shown = showsTimeLeft ? total - elapsed : elapsed;
        topTimeController.ShowTime((int)MathF.Ceiling(Math.Max(0, IsTutorialFight ? shown : AnnouncePhaseEnd(shown, extra))));
        if (IsTutorialFight) topTimeController.SetTipContext("剩余时间", NormalTip);
    }

    /// <summary>Before it opens, a world still has the time of the fight before.</summary>
    float TimeOf(TSWorld? world) => world is { isBreak: false } ? world.recordRunTime : Math.Max(0, _times);

    /// <summary>Returns the seconds left of the present phase: of the normal time, then of the overtime.</summary>
    float AnnouncePhaseEnd(float left, float extra)
    {
        var normalLeft = left - extra;
        var count = (int)MathF.Ceiling(left);
        if (extra > 0 && normalLeft is > 0 and < LastSeconds)
        {
            topTimeController.SetTipContext("即将进入加时", topTimeController.tipLabel.Color);
            topTimeController.tipLabel.Transform.GrowOnce(new(1.2f), .2f, .2f, 0);
        }
        else if (count is >= 0 and <= LastSeconds && count != lastCountDown)
        {
            lastCountDown = count;
            ZSoundTool.PlayCountDownSound(count);
        }
        return normalLeft < 0 ? left : normalLeft;
    }

    /// <summary>Returns the second at which the present phase ends.</summary>
    float UpdateDeadBallPhase(float elapsed)
    {
        var normalTime = gameConfig.GetVal("deadballnormaltime", 0);
        if (elapsed >= normalTime && !deadModel) ZSoundTool.PlaySound("powerDouble");
        deadModel = elapsed >= normalTime;
        if (normalTime - elapsed <= LastSeconds) topTimeController.SetTipContext(deadModel ? "死亡模式" : "死亡模式倒计时", GoldTip);
        return normalTime + (deadModel ? gameConfig.GetVal("deadballdeadtime", 0) : 0);
    }

    void _SetStatusShow(float normalTime, float targetTime, float addTime)
    {
        if (targetTime >= normalTime && addTime > 0 && !_addTimeModel)
        {
            // Double energy that begins now, or is caught up with after a reconnect, must not replace this announcement.
            _addTimeModel = _doubleEnergy = true;
            ShowClock(StageBanner.Stage.Overtime, "加时赛", OvertimeTip, "Battle_Stage_Extra");
        }
        else if (!_doubleEnergy && targetTime >= DoubleEnergyTime())
        {
            _doubleEnergy = true;
            ShowClock(StageBanner.Stage.DoubleEnergy, "双倍能量", GoldTip, "Battle_Stage_Double");
        }
        else if (!_startNormalModel)
        {
            topTimeController.SetTipContext("剩余时间", NormalTip);
        }
        _startNormalModel = true;
    }

    void ShowClock(StageBanner.Stage stage, string title, Color color, string sound)
    {
        ZSoundTool.PlaySound(sound);
        downUIController.SetDoubleEnergyEffect(stage == StageBanner.Stage.DoubleEnergy);
        imgLightCircleTip.Sprite = circleTipSps[(int)stage];
        topTimeController.SetTipContext(title, color);
        topTimeController.ShowShakeTask(flashes: !IsTutorialFight);
        if (IsTutorialFight) return;
        stageBanner.Show(stage, title);
        // It appears in the same place.
        notice.MakeWay(StageBanner.Duration);
    }
}
