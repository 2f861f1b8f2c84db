/*
 * Works out and shows what the chest holds at a number of wins, and what the next win would add.
 * ShowMainView calls SetBoxData directly, or BoxAnimTask after a fresh win. SetBoxData turns
 * configuration rows into prize lists and keeps them in current_Prize and increase_Prize, from
 * which the tiles and the two dialogs are filled. It relies on current_Win_Count being set before.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The chest of the run, and what one more win adds to it.</summary>
public sealed partial class JBSWidget
{
    const int OffScreen = -1200;

    /// <summary>
    /// Pairs a column of the chest's row with the item it counts. The order is also that of the
    /// tiles, with the white items last.
    /// </summary>
    static readonly (string Column, int Item)[] contents =
    [
        ("maxgem", ItemId.Gem),
        ("maxcoin", ItemId.Coin),
        ("yellowskill", 1002004),
        ("yellowpart", 1002014),
        ("purpleskill", 1002003),
        ("purplepart", 1002013),
        ("blueskill", 1002002),
        ("bluepart", 1002012),
    ];

    public UiRect box = null!;
    public Image boxImage = null!;

    /// <summary>Of the richest chest.</summary>
    public SceneObject boxWings = null!;

    /// <summary>What one more win adds; in its place, once the run is over, what to do.</summary>
    public SceneObject nextIncreaseAward_Group = null!, overGroup = null!;
    public AwardTemp[] current_AwardTemps = [], next_Increase_Award_Temps = [];

    List<Prize> current_Prize = [], increase_Prize = [];

    /// <summary>Items without chance; white cards are those that aren't coloured, and as many parts.</summary>
    static List<Prize> GetBoxPrize(Hashtable row)
    {
        // The column whiteskill includes the coloured cards: 10 with 1 yellow, 2 purple and 3 blue
        // leaves 4 white ones. The same 4 is then used for item 1002011.
        var white = Count("whiteskill") - Count("yellowskill") - Count("purpleskill") - Count("blueskill");
        IEnumerable<(int Item, int Count)> all = [.. contents.Select(content => (content.Item, Count(content.Column))), (1002001, white), (1002011, white)];
        return [.. all.Where(static each => each.Count > 0).Select(static each => new Prize(each.Item, each.Count))];

        // Fractions are cut off, so an expected 0.7 becomes 0 and the item is dropped from the
        // list.
        int Count(string column) => (int)row.GetVal(column, 0f);
    }

    /// <summary>
    /// Compares by item: 5 before and 8 next gives 3, and an item new to the chest counts in full.
    /// Whatever doesn't grow is left out.
    /// </summary>
    static List<Prize> GetBoxIncreasePrize(List<Prize> old, List<Prize> next) =>
    [
        .. from prize in next
           let more = prize.count - (old.Find(each => each.itemId == prize.itemId)?.count ?? 0)
           where more > 0
           select new Prize(prize.itemId, more),
    ];

    /// <summary>
    /// Spare tiles are hidden. Prizes beyond the last tile aren't drawn here, but the dialogs get
    /// the whole list.
    /// </summary>
    static void SetPrizeDisplay(AwardTemp[] tiles, List<Prize> prizes)
    {
        foreach (var (i, tile) in tiles.Index())
        {
            tile.Object.Active = i < prizes.Count;
            if (i < prizes.Count) tile.Load(prizes[i]);
        }
    }

    static void ShowPrizes(List<Prize> prizes, string smallTitle, string content) => Ui.Open<JBSBoxPrizeDialog>()?.Load(prizes, "锦标赛奖励", smallTitle, content);

    void ClickCurrentBoxPrize() => ShowPrizes(current_Prize, "当前奖励", overGroup.Active ? "可领取奖励" : "可领取奖励，继续获胜可获得更多奖励");

    void ClickMore() => ShowPrizes(increase_Prize, "新增奖励", "下次获胜增加奖励，每次胜利奖励会累积");

    void SetBoxData(int wins)
    {
        boxImage.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.jbsbox, $"box_{wins}");
        boxWings.Active = wins == MostWins;
        current_Prize = GetBoxPrize(GamePara.GetJBSBoxDate(wins));
        SetPrizeDisplay(current_AwardTemps, current_Prize);
        // At the last win there is no richer chest to look up. The old increase stays in the list,
        // but ShowMainView hides its group, since the run is over.
        if (current_Win_Count >= MostWins) return;
        increase_Prize = GetBoxIncreasePrize(current_Prize, GetBoxPrize(GamePara.GetJBSBoxDate(current_Win_Count + 1)));
        SetPrizeDisplay(next_Increase_Award_Temps, increase_Prize);
    }

    /// <summary>After a win the old chest slides out, and the richer one comes in.</summary>
    void BoxAnimTask(int wins)
    {
        // Begins with the chest of one win less, so wins must be at least 1. The new content is
        // set only when the old chest has left the screen.
        SetBoxData(wins - 1);
        ZSoundTool.PlayUISound(UISoundType.数字展示);
        ZSoundTool.PlayUISound(UISoundType.按钮开关);
        box.Tween(Prop.AnchoredX, OffScreen, 1).With(Ease.BackInOut).WhenDone(() =>
        {
            SetBoxData(wins);
            box.Tween(Prop.AnchoredX, 0, 1).With(Ease.BounceOut).After(.2f);
        });
    }
}
