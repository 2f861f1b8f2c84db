/*
 * Runs the gem pot: the player pays a stake, wheels roll to the number of gems won, and a second
 * click empties the pot. Everything on view derives from Player's pot data, in which Uses picks
 * the next stake and IsFull decides what the button does. A paid use leads to _PlayAni, which puts
 * up a waiting mask and starts the wheels; _CallBackAction lifts it when the last one stops.
 * Beside this, two routines started by Refresh count down the days and pass the list of winners.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A pot that gives back more gems than were put in. The number rolls on wheels, and the gems lie in the pot until they are taken.</summary>
public sealed class CornucopiaPanel : FestivalPage
{
    const int LeftText = 888, NoneLeftText = 889;
    const string Rolling = "聚宝盆抽奖", Plenty = "A0FF7A", Good = "FFE97A", Short = "FF5656";

    /// <summary>Lines of the list of results that are in view at once.</summary>
    const int Lines = 3;

    /// <summary>The digits from left to right. The first one stops last.</summary>
    public NumList[] numLists = [];
    public Skeleton pot = null!;
    public Label needGemText = null!, leftGemText = null!, leftCountText = null!, maxGetText = null!, tipText = null!, leftDayTime = null!, leftDayHour = null!;
    public Label buttonText = null!;
    public PlayerAwardItem playerAwardItem = null!;
    public UiRect content = null!;

    List<Hashtable> winners = [];
    int nextWinner;

    protected override Func<bool, object?> Data => Player.GetCornucopiaDate;

    static int[] Stakes => GamePara.cornucopiaStakes;

    static Hashtable Pot => Player.GetCornucopiaDate()!;

    static bool IsFull => Pot.GetVal("status", 0) == 1;

    /// <summary>
    /// Uses so far. It is also the index in Stakes of the next cost, and once it reaches
    /// Stakes.Length there are none left.
    /// </summary>
    static int Uses => Pot.GetVal("choose_num", 0);

    /// <summary>The first use costs nothing.</summary>
    static int Cost => Uses == 0 ? 0 : Stakes[Math.Min(Uses, Stakes.Length - 1)];

    public override void Refresh()
    {
        _SetUITask();
        foreach (var (wheel, digit) in numLists.Zip(DigitsOf(Pot.GetVal("gem_count", 0)))) wheel.SetData(digit);
        // Refresh may run again on an open page, as after buying gems; without this, a second
        // countdown and a second list would run beside the first.
        StopRoutines();
        StartRoutine(CountDown());
        StartRoutine(ShowWinners());
    }

    /// <summary>The page may be left by force while the wheels roll.</summary>
    public override void Close()
    {
        Ui.CloseWaitingMask(Rolling);
        base.Close();
    }

    public void OnClickBtn()
    {
        pot.Play(0, "open");
        pot.Queue(0, "Standby", loop: true);
        // A full pot comes first, so its gems can be taken even after the last use. Gems are
        // compared with the cost only while uses are left.
        if (IsFull) Player.EmptyCornucopia(pot.Object.Rect, () => this.Live()?._SetUITask());
        else if (Uses >= Stakes.Length) Ui.ShowMessage(Language.Get(NoneLeftText));
        else if (Player.UserFieldDiff(UserDataFieldType.钻石, Cost) is > 0 and var missing) Ui.OpenMoneySupplyDialog(MoneySupplyType.钻石, missing, Refresh);
        else Player.UseCornucopia(Cost, _PlayAni);
    }

    protected override void OnWake()
    {
        foreach (var tuning in GamePara.cornucopiaWheels)
        {
            // Wheels are numbered from 1 in the tuning, so number 1 is numLists[0]. A row for a
            // wheel that the page doesn't have is skipped.
            if (numLists.ElementAtOrDefault((int)tuning[0] - 1) is not { } wheel) continue;
            wheel.index = (int)tuning[0];
            wheel.callBack = _CallBackAction;
            (wheel.durationTime, wheel.addTime, wheel.maxDurationTime) = (tuning[1], tuning[2], tuning[3]);
            (wheel.lessMove, wheel.rangeMoveMin, wheel.rangeMoveMax) = ((int)tuning[4], (int)tuning[5], (int)tuning[6]);
        }
    }

    /// <summary>
    /// Pads with zeros to one digit per wheel: with five wheels, 120 becomes 0, 0, 1, 2, 0. The
    /// number must not have more digits than there are wheels, as Zip pairs from the left and would
    /// drop the last ones.
    /// </summary>
    IEnumerable<int> DigitsOf(int gems) => gems.ToString().PadLeft(numLists.Length, '0').Select(static digit => digit - '0');

    static string Coloured(string color, object value) => $"<color=#{color}>{value}</color>";

    void _SetUITask()
    {
        // With 6 stakes and 2 uses, 4 are left and next is 3, so the best return is reckoned from
        // Stakes[2], which is also the cost. For the free first use it is still reckoned from
        // Stakes[0]. After the last use, next stays at 6 and keeps the index in range.
        var (left, next) = (Stakes.Length - Uses, Math.Min(Uses + 1, Stakes.Length));
        var gems = Player.GetUserField(UserDataFieldType.钻石);
        needGemText.Text = "需要宝石:" + Coloured(Good, Cost);
        leftGemText.Text = "剩余宝石:" + Coloured(gems < Cost ? Short : Good, gems);
        leftCountText.Text = "剩余次数: " + Coloured(left > 0 ? Plenty : Short, left) + "次";
        maxGetText.Text = "x" + (int)(GamePara.BestReturn(next) * Stakes[next - 1]);
        tipText.Text = left > 0 ? Language.Get(LeftText, left) : Language.Get(NoneLeftText);
        buttonText.Text = IsFull ? "收下" : "投入";
        // With the skin unchanged the animation is left alone, so a redraw doesn't cut off the
        // opening one.
        if (pot.SkinName == (IsFull ? "full" : "ready")) return;
        pot.SkinName = IsFull ? "full" : "ready";
        pot.Play(0, "Standby", loop: true);
    }

    void _PlayAni()
    {
        // The gems are already spent, so the top bar is updated even if the player has left the
        // page; the wheels roll only if it is still in view.
        AllActivityDialog.current?.FlushMoney();
        if (Destroyed || !Object.ActiveInScene) return;
        Ui.OpenWaitingMask(hiddenCycle: true, Rolling);
        foreach (var (wheel, digit) in numLists.Zip(DigitsOf(Pot.GetVal("gem_count", 0)))) wheel.GoToMove(digit);
    }

    void _CallBackAction(int index)
    {
        // Wheel 1 stops last, so the others have come to rest by then.
        if (index != 1) return;
        Ui.CloseWaitingMask(Rolling);
        _SetUITask();
        Player.GetCornucopiaResults(results =>
        {
            Take(results);
            nextWinner = 0;
        });
    }

    IEnumerator CountDown()
    {
        while (true)
        {
            var left = GamePara.GetActivityDataBySystemType(currentType).endTime - GamePara.GetServerTime();
            leftDayTime.Text = left.Days + "天";
            leftDayHour.Text = left.ToString(@"hh\:mm\:ss");
            yield return new WaitSeconds(1);
        }
    }

    /// <summary>Lines pass from top to bottom, one more than are in view.</summary>
    IEnumerator ShowWinners()
    {
        var seconds = GamePara.cornucopiaFlushTime / 4;
        // The rows wait for the first results, because LoadNext divides by the length of winners
        // and needs at least one.
        yield return Player.GetCornucopiaResults(Take);
        var rows = content.Object.Fill(playerAwardItem, Lines + 1);
        var height = rows[0].Object.Rect.Size.Y;
        nextWinner = 0;
        foreach (var (index, row) in rows.Index())
        {
            Prop.AnchoredY.Set(row.Object.Rect, height * (1 - index));
            row.animEnd = Pass;
            LoadNext(row);
            // Row 0 starts one height above the top line and has 4 heights to go, row 3 has 1.
            // Time in the same proportion gives them one speed and keeps them from overlapping.
            row.MoveAnim(height, -height * Lines, seconds * (rows.Count - index));
        }
        while (true)
        {
            yield return new WaitSeconds(GamePara.cornucopiaFlushTime);
            Player.GetCornucopiaResults(Take);
        }

        void Pass(PlayerAwardItem row)
        {
            // On a hidden page the row's cycle ends here; opening the page again starts it anew
            // through Refresh.
            if (!Object.ActiveInScene) return;
            LoadNext(row);
            row.MoveAnim(height, -height * Lines, seconds * rows.Count);
        }
    }

    void LoadNext(PlayerAwardItem row) => row.Load(winners[nextWinner++ % winners.Count]);

    /// <summary>A short list goes on with what a use can bring.</summary>
    void Take(List<Hashtable> results)
    {
        // 5 results are followed by 2 examples; 7 or more by none, since Take yields nothing for
        // zero or a negative count.
        const int Enough = 7;
        winners = [.. results, .. GamePara.cornucopiaExamples.Take(Enough - results.Count)];
    }
}
