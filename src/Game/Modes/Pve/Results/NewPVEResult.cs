using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>How a fight against monsters went: what it brings, and after a loss where to grow. This file fills it.</summary>
public sealed partial class NewPVEResult : ZWidget<NewPVEResult>
{
    /// <summary>After-fight chests are items of their own, this far above the number of their picture.</summary>
    const int FirstChest = 8000;

    /// <summary>More prizes than this shrink.</summary>
    const int TilesAcross = 5;

    /// <summary>Values of <see cref="NewPveWidget.fightResult"/>.</summary>
    public const int Won = 1, Lost = 2;

    static readonly Color allColor = Color.Parse("ffe400"), partColor = Color.Parse("b6ffd7");

    public VStatusController vStatusController = null!;
    public CanvasGroup canvasGroup = null!;
    public Button btnClose = null!, damageInfoButton = null!;

    /// <summary>The player's hero.</summary>
    public Skeleton roleIma = null!;

    public Label mapName = null!, expText = null!, addExpText = null!;
    public SceneObject fristTip = null!;
    public Slider expProgress = null!;
    public Image expBar = null!;

    /// <summary>The experience bar, when the hero can rise and before.</summary>
    public Sprite canUpSp = null!, unUpSp = null!;

    public CanvasGroup levelUpTip = null!;
    public PVEResultUpItem[] pVEResultUpItems = [];

    /// <summary>A difficulty of the coin challenge, and the share of the health that was taken.</summary>
    public Label levelName = null!, damagePre = null!;
    public Slider damageBar = null!;

    /// <summary>By difficulty, from 1.</summary>
    public Color[] levelColors = [];

    public NewPveDamageInfoList skillDamage = null!;
    public AwardTemp awardTemp = null!;
    public SceneObject transPrizes = null!, prizeParent = null!;

    readonly List<AwardTemp> ListAwards = [];
    int _addExpCount, _currentExp, _upGradeEXP;
    bool _isNewPve, won;

    static bool AtTopGrade => Player.GetHeroGrade() >= GamePara.heroMaxGrade;

    /// <param name="isNewPve">A fight of the exploration; else of the coin challenge.</param>
    public void LoadNewPve(bool isWin, List<Prize> prizes, bool isNewPve)
    {
        prizes = Prize.TidyPrizeList(prizes);
        _isNewPve = isNewPve;
        won = isWin;
        FightResult.Pose(roleIma, NFController.current?.role, won, !won);
        if (isNewPve) prizes = LoadExploration(prizes);
        else LoadCoinChallenge();
        if (won) LoadPrizes(prizes);
        StartRoutine(_AnimationTask());
    }

    /// <summary>Leaves the fight.</summary>
    /// <param name="open">Opens another screen in place of the one that the fight began from.</param>
    public void Leave(Action? open = null)
    {
        Close();
        NFFight.GoHome(open);
    }

    protected override void OnWake()
    {
        base.OnWake();
        btnClose.Clicked += () => Leave();
        damageInfoButton.Clicked += ShowDamage;
    }

    /// <summary>Returns the prizes to show.</summary>
    List<Prize> LoadExploration(List<Prize> prizes)
    {
        fristTip.Active = won && NewPveManager.monsterId.Length > 0 && !NewPveMapData.KILLED_MONSTER_ID.Contains(NewPveManager.monsterId);
        Player.newPveResultPrize = [.. prizes];
        NewPveWidget.fightResult = won ? Won : Lost;
        vStatusController.Apply(won ? "PVE胜利" : "PVE失败");
        vStatusController.Apply("PVE结算");
        if (GamePara.pve_map_name.GetValueOrDefault(NewPveMapData.LOAD_MAP_ID) is { } map)
            mapName.Text = $"第{map.GetVal("chapter", "")}章:{map.GetVal("name", "")}";
        if (!won)
        {
            foreach (var hint in pVEResultUpItems) hint.Load();
            return prizes;
        }
        LoadExperience(prizes.Find(static prize => prize.itemId == ItemId.HeroExperience)?.count ?? 0);
        return Player.newPveResultShowBox ? [new(FirstChest + Player.newPveResultShowBoxId.GetStrVal(0), 1)] : prizes;
    }

    void LoadExperience(int gained)
    {
        _addExpCount = gained;
        addExpText.Text = $"经验值：+{gained}";
        // The record may have the prize already.
        _currentExp = NewPveManager.experience;
        _upGradeEXP = GamePara.GetHeroUpGradeNeedExp(Player.GetHeroGrade());
        if (!AtTopGrade)
        {
            ShowExperience(_currentExp);
            return;
        }
        expText.Text = "已满级";
        expProgress.Part = 1;
        expBar.Sprite = unUpSp;
        levelUpTip.Object.Active = false;
    }

    void ShowExperience(float experience)
    {
        expText.Text = $"{MathF.Round(experience)}/{_upGradeEXP}";
        expProgress.Part = experience / _upGradeEXP;
        expBar.Sprite = experience >= _upGradeEXP ? canUpSp : unUpSp;
    }

    void LoadCoinChallenge()
    {
        vStatusController.Apply("金币副本");
        var harm = CoinChallengeWorld.instance!.GetCurrentHarmRate();
        damageBar.Part = harm / 100f;
        damagePre.Text = $"{harm}%";
        damagePre.Color = harm == 100 ? allColor : partColor;
        levelName.Text = CoinChallengeWorld.data!.levelName + "难度";
        levelName.Color = levelColors[(int)CoinChallengeWorld.diffculty - 1];
        skillDamage.LoadSkills(CoinChallengeWorld.skillCreateHarmDic);
    }

    void LoadPrizes(List<Prize> prizes)
    {
        transPrizes.Active = prizes.Count > 0;
        foreach (var prize in prizes)
        {
            if (prize.itemId == ItemId.HeroExperience) continue;
            var tile = awardTemp.Copy(prizeParent);
            tile.Load(prize, showCount: true);
            ListAwards.Add(tile);
        }
        Prop.Zoom.Set(prizeParent.Transform, Math.Min(1, (float)TilesAcross / Math.Max(1, ListAwards.Count)));
    }

    void ShowDamage()
    {
        if (Ui.Open<NewPveDamageInfoPanel>() is not { } panel) return;
        canvasGroup.Alpha = 0;
        panel.OnClose += () => canvasGroup.Alpha = 1;
        panel.Load(won);
    }
}
