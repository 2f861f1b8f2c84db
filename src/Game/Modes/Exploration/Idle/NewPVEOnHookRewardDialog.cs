/*
 * Counts up what the idle chest has gathered, once a second, until the time cap is reached.
 * OpenTask waits for a player request under a waiting mask, then _Load fills the hourly rates and
 * the prize tiles from one prize list and starts Count. Count redraws the tiles through ShowPrizes
 * only when another reward period is complete. Tiles and prizes are paired by position, so both
 * lists must come from the same load.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>What the idle chest has gathered, counting on while the player looks.</summary>
public sealed class NewPVEOnHookRewardDialog : DialogBase<NewPVEOnHookRewardDialog>
{
    const int Help = 978;
    const string OpenMask = "NewPVEOnHookRewardDialog._LoadIEnumerator";

    static readonly WaitRealSeconds _OutTimeChangeSeconds = new(1);

    public OnHookOutPutItem onHookOutPutItem = null!;
    public AwardTemp awardTemp = null!;
    public SceneObject onHookOutPutItemParent = null!, onHookRewardParent = null!;
    public Button closeBut = null!, maskBut = null!, confirmBut = null!, hintBut = null!;
    public Label onHookTimeText = null!;

    /// <summary>Shown in place of prizes while there are none.</summary>
    public SceneObject nothingYet = null!;

    Action? _getOver;
    DateTime start;
    int _currentUpRewardCount;
    List<OnHookPrize> _onHookPrizes = [];
    List<AwardTemp> _AwardTemps = [];
    Routine? _outTimeIEnumerator;

    /// <param name="currentOnHookSeconds">How long the chest has been filling.</param>
    /// <param name="getOver">Called once the prizes were taken.</param>
    public static void OpenNewPVEOnHookRewardDialog(double currentOnHookSeconds, Action getOver)
    {
        // The routine runs on the current screen, as the dialog isn't open yet. Without a screen,
        // or with this dialog already open, nothing happens.
        if (current is null && ZWidgetBase.current is { } screen) screen.StartRoutine(OpenTask(currentOnHookSeconds, getOver));
    }

    public void _ClickConfirm()
    {
        // The count is -1 before the first pass of Count and 0 before the first full period;
        // neither claims anything, but the dialog still closes.
        if (_currentUpRewardCount > 0)
        {
            Player.GetPVEOnHookReward(confirmBut.Object.Rect, () =>
            {
                // Clearing the callback after the call keeps it from running twice.
                _getOver?.Invoke();
                _getOver = null;
            });
        }
        _Close();
    }

    protected override void OnWake()
    {
        closeBut.AddListener(_Close, UISoundType.点击按钮);
        maskBut.AddListener(_Close, UISoundType.点击按钮);
        confirmBut.AddListener(_ClickConfirm, UISoundType.点击按钮);
        hintBut.AddListener(static () => Ui.OpenTextPopWindow("挂机宝箱", Language.Get(Help)), UISoundType.点击打开页签);
    }

    static IEnumerator OpenTask(double seconds, Action getOver)
    {
        Ui.OpenWaitingMask(name: OpenMask);
        yield return Player.GetExploreTiLi();
        Next()?._Load(seconds, getOver);
        Ui.CloseWaitingMask(OpenMask);
    }

    void _Load(double seconds, Action getOver)
    {
        // The start is worked back from the server's clock: 3700 seconds at 12:00:00 give
        // 10:58:20. Count measures from it anew each time, so late ticks add no drift.
        Load();
        (_getOver, start) = (getOver, GamePara.GetServerTime().AddSeconds(-seconds));
        _onHookPrizes = GamePara.GetCurrentOnHookReward();
        foreach (var (line, prize) in onHookOutPutItemParent.Fill(onHookOutPutItem, _onHookPrizes))
            line.Load(prize.id, prize.After(GamePara.onHookOnceHoursUpRewardCount));
        _AwardTemps = onHookRewardParent.Fill(awardTemp, _onHookPrizes.Count);
        StopRoutine(_outTimeIEnumerator);
        _outTimeIEnumerator = StartRoutine(Count());
    }

    void _Close()
    {
        StopRoutine(_outTimeIEnumerator);
        Close();
    }

    IEnumerator Count()
    {
        // Differs from 0, so the first pass draws the tiles even when no period is complete.
        _currentUpRewardCount = -1;
        while (true)
        {
            // The cap makes the last value exactly the maximum, which the equality test that ends
            // the loop relies on. 3725 seconds show as 01:02:05.
            var seconds = (int)Math.Min((GamePara.GetServerTime() - start).TotalSeconds, GamePara.onHookUpRewardSecondMax);
            onHookTimeText.Text = $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}";
            var steps = seconds / GamePara.onHookUpRewardSecond;
            if (steps != _currentUpRewardCount) ShowPrizes(steps);
            if (seconds == GamePara.onHookUpRewardSecondMax) yield break;
            yield return _OutTimeChangeSeconds;
        }
    }

    void ShowPrizes(int steps)
    {
        _currentUpRewardCount = steps;
        foreach (var (tile, prize) in _AwardTemps.Zip(_onHookPrizes))
        {
            // Fractions are cut off after multiplying: at 0.4 a period, two periods give 0 and
            // hide the tile, three give 1 and show it.
            var count = prize.After(steps);
            tile.Object.Active = count > 0;
            if (count > 0) tile.Load(new Prize(prize.id, count), showCount: true);
        }
        nothingYet.Active = steps == 0;
    }
}
