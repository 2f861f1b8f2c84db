/*
 * Lists the difficulties as buttons and fights or sweeps the selected one. Open runs _Init, which
 * reads the player's progress, locks and ticks the buttons and hands the selection to
 * _SwitchDiffculty; that turns a locked one away or lets _ChangeUI fill the page. _ChangeUI also
 * stores the difficulty, its configuration and the fights left, on which _Play and
 * _SweptThroughCheckpoints rely. The buttons and the ticks share one index, the difficulty less
 * one, so both lists need the same order.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The menu of the coin challenge: a difficulty is fought, or swept once a harder one is open.</summary>
public sealed class CoinChallengeWidget : ZWidget<CoinChallengeWidget>
{
    const int HelpText = 1600, NotBeatenText = 1601, LowGradeText = 1602, NoFightsText = 1603, DescriptionText = 1605;

    /// <summary>
    /// A button's index plus one is cast to this, so the order of the entries matters; 0 belongs to
    /// no button.
    /// </summary>
    public enum CoinChallengeDiffculty
    {
        空,
        简单,
        普通,
        精英,
        困难,
        极难,
        炼狱,
        备用1,
        备用2,
    }

    public VEffectController effectController = null!;

    /// <summary>In the order of the difficulties, the first of which is 1.</summary>
    public ButCommonLockItem[] selectDiffcultyButList = [];

    /// <summary>Marks on those that can be swept.</summary>
    public SceneObject[] ticks = [];

    public AwardTemp[] awardTemps = [];

    /// <summary>What the tutorial explains.</summary>
    public UiRect diffcultyGroupRect = null!, awardGroupRect = null!, numberGroupRect = null!;

    public Button sweptThroughCheckpointsBut = null!, playBut = null!;
    public Label currentDiffcultyText = null!, describeText = null!, recommendHeroGradeText = null!;
    public RichText battleCountText = null!;

    /// <summary>Names the skills of the deck that do nothing here, on a plate.</summary>
    public Label idleText = null!;
    public SceneObject idlePlate = null!;

    /// <summary>
    /// The difficulty is 0 while none is selected. The fights left are read in _ChangeUI, the
    /// highest difficulty reached only in _Init.
    /// </summary>
    int _currentDiffculty, _residueBattleCount, _currentUnlockDiffculty;
    CoinChallengeData _conf = null!;

    public override void Open()
    {
        base.Open();
        _Init();
    }

    protected override void OnWake()
    {
        base.OnWake();
        topUI!.Load(SystemType.金币挑战);
        topUI.BackCallBack += static () =>
        {
            if (Ui.HasOldSkipWidget()) Ui.BackOldSkipWidget();
            else Ui.SkipWidget(SystemType.玩法);
        };
        topUI.TipCallBack += static () => Ui.OpenTextPopWindow(Language.Get(HelpText));
        sweptThroughCheckpointsBut.Clicked += _SweptThroughCheckpoints;
        playBut.Clicked += _Play;
        describeText.Text = Language.Get(DescriptionText);
        foreach (var (index, button) in selectDiffcultyButList.Index())
        {
            var difficulty = index + 1;
            button.Init(ConfOf(difficulty).levelName, () =>
            {
                // A click on the selected button is ignored, so its effect isn't played again.
                if (difficulty != _currentDiffculty) _SwitchDiffculty(difficulty);
            });
        }
    }

    static CoinChallengeData ConfOf(int difficulty) => GamePara.GetCoinChallengeConf((CoinChallengeDiffculty)difficulty);

    void _Init()
    {
        // Reopening keeps the earlier selection. The field is then set to 0 so that
        // _SwitchDiffculty releases no former button, as the loop below resets them all.
        var chosen = WasOpen ? _currentDiffculty : 1;
        _currentDiffculty = 0;
        _currentUnlockDiffculty = Player.GetCoinChallengeData().GetVal("fight_max_level", 0);
        foreach (var (index, button) in selectDiffcultyButList.Index())
        {
            button.Load(false);
            // With a fight_max_level of 3, difficulties 1 to 3 open if the hero's grade suffices
            // too, and of these only 1 and 2 get a tick.
            button.SetLock(_currentUnlockDiffculty > index && Player.heroGrade >= ConfOf(index + 1).unlockLevel);
            ticks[index].Active = button.isUnLock && _currentUnlockDiffculty > index + 1;
        }
        _SwitchDiffculty(chosen);
        idleText.Text = GamePara.IdleWarning("coin", "金币挑战", Player.GetPlayedHero(), ZMethodTool.Split(Player.GetCurrentRoleSkillsData(), ',', 0));
        idlePlate.Active = idleText.Text.Length > 0;
    }

    void _SwitchDiffculty(int difficulty)
    {
        var button = selectDiffcultyButList[difficulty - 1];
        if (!button.isUnLock)
        {
            // Progress is judged first: who lacks both progress and grade reads NotBeatenText. The
            // former selection stays.
            Ui.ShowMessage(Language.Get(difficulty > _currentUnlockDiffculty ? NotBeatenText : LowGradeText));
            return;
        }
        if (_currentDiffculty > 0) selectDiffcultyButList[_currentDiffculty - 1].Load(false);
        button.Load(true);
        effectController.PlayNoTask("切换难度");
        _ChangeUI(difficulty);
    }

    void _ChangeUI(int difficulty)
    {
        _currentDiffculty = difficulty;
        _conf = ConfOf(difficulty);
        _residueBattleCount = Player.GetCoinChallengeData().GetVal("fight_num", 0);
        currentDiffcultyText.Text = _conf.levelName;
        recommendHeroGradeText.Text = _conf.recommendedLevel;
        battleCountText.Text =
            $"<color={(_residueBattleCount > 0 ? "#ffffff" : "#ff6c5c")}>{_residueBattleCount}</color>/{GamePara.coinChallengePlayCountOfDay}";
        // Tiles beyond the prizes are hidden: with three prizes, the tile at index 3 and those
        // after it.
        foreach (var (index, tile) in awardTemps.Index())
        {
            tile.Object.Active = index < _conf.prizes.Count;
            if (tile.Object.Active) tile.Load(_conf.prizes[index]);
        }
        sweptThroughCheckpointsBut.Object.Active = difficulty < _currentUnlockDiffculty;
    }

    void _SweptThroughCheckpoints()
    {
        if (!HasFights()) return;
        // A sweep is reported as a win with the full health as damage, and 0 where a real fight
        // passes its running time.
        Player.GetCoinChallengeReward((CoinChallengeDiffculty)_currentDiffculty, won: true, _conf.FullHealth, swept: true, 0, prizes =>
        {
            Ui.OpenShowAwardWidget(prizes);
            // The answer may come after the menu is gone. If it is still there, this reads the
            // fights left again.
            if (this.IsLive()) _ChangeUI(_currentDiffculty);
        });
    }

    void _Play()
    {
        if (HasFights()) CoinChallengeWorld.StartCoinChallenge((CoinChallengeDiffculty)_currentDiffculty);
    }

    /// <summary>
    /// Judges by the count that _ChangeUI read last, and tells the player when it is 0.
    /// </summary>
    bool HasFights()
    {
        if (_residueBattleCount == 0) Ui.ShowMessage(Language.Get(NoFightsText));
        return _residueBattleCount > 0;
    }
}
