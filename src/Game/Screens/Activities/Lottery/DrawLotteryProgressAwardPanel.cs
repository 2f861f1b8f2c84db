/*
 * Shows reward chests along a bar and lets the player claim those whose number of draws is
 * reached. Open rebuilds everything from the lottery data and keeps the draw count in _progress,
 * which _OpenBox compares with a chest's threshold. After a claim the data is refreshed and Open
 * runs again, which turns the chest to taken.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Chests on a bar, each for a number of draws in this round.</summary>
public sealed class DrawLotteryProgressAwardPanel : Component
{
    const int NextText = 792, AllText = 793, MissingText = 807;

    public DrawLotteryProgressAwardItem progressAwardItem = null!;
    public UiRect progressAwardParent = null!;
    public Slider progressSlider = null!;
    public Label tipText = null!;

    int _progress;

    public void Open()
    {
        var lottery = Player.GetDrawLotteryServerData()!;
        _progress = lottery.GetVal("all_choose_num", 0);
        var taken = ZMethodTool.Split(lottery.GetVal("box_prize", ""), '|', 0);
        var goals = GamePara.drawLotteryProgressAwardConfig.Values.ToList();
        foreach (var (index, (chest, goal)) in progressAwardParent.Object.Fill(progressAwardItem, goals).Index())
        {
            var (id, count) = (goal.GetVal("id", 0), goal.GetVal("count", 0));
            // 0 is not reached yet, 1 can be claimed, 2 is taken; the item ignores clicks at 2.
            chest.Load(index, count, _progress < count ? 0 : taken.Contains(id) ? 2 : 1);
            chest.clickEvent = () => _OpenBox(id, count);
            Prop.AnchoredX.Set(chest.Object.Rect, PlaceOf(index) * progressAwardParent.Size.X);
        }
        // Finds the first goal still ahead, so the goals must rise by count; -1 means that all are
        // reached.
        var next = goals.FindIndex(goal => goal.GetVal("count", 0) > _progress);
        tipText.Text = next < 0 ? Language.Get(AllText) : Language.Get(NextText, CountOf(next) - _progress);
        progressSlider.Value = next < 0 ? 1 : WayTo(next);

        // Fills the bar between two chests in proportion. With goals 10, 30 and 60 and 20 draws,
        // index is 1: halfway from 1/6 to 1/2, so 1/3.
        float WayTo(int index)
        {
            var before = CountOf(index - 1);
            return float.Lerp(index == 0 ? 0 : PlaceOf(index - 1), PlaceOf(index), (float)(_progress - before) / (CountOf(index) - before));
        }

        // The chests stand evenly, whatever their numbers.
        float PlaceOf(int index) => (index + .5f) / goals.Count;

        int CountOf(int index) => index < 0 ? 0 : goals[index].GetVal("count", 0);
    }

    void _OpenBox(int id, int threshold)
    {
        if (_progress < threshold) Ui.ShowMessage(Language.Get(MissingText, threshold - _progress));
        else Player.GetLotteryProgressAward(id, prizes =>
        {
            Ui.OpenShowAllAwardPanel(prizes, null, null, "", static () => { }, null);
            Player.FlushLotteryServerData(() =>
            {
                // The panel may have been destroyed while the server answered.
                if (!Destroyed) Open();
            });
        });
    }
}
