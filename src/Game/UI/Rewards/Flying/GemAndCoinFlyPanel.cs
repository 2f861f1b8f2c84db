using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Flies rewards to the counters of the open screens, one type after another, and counts up as they arrive. For types that no screen shows it has
/// counters of its own. It closes when all have arrived, or with the screen.
/// </summary>
public sealed class GemAndCoinFlyPanel : AwardPanel, IRewardScreen
{
    const float NextAfter = .3f, RestAfter = 1;
    const int MostTiles = 10;

    static readonly Color _textChangeColor = ZMethodTool.RGBToColor(166, 234, 9);
    static readonly Color _textOverColor = ZMethodTool.RGBToColor(206, 240, 239);

    /// <summary>Also lists the prizes as a stack of "+n" tips.</summary>
    public static bool SHOW_FLY_TIP;

    public ToolFlyTemp toolFlyTemp = null!;
    public FlyAwardTipController flyAwardTipController = null!;

    /// <summary>The panel's own counters, inactive until something flies to them.</summary>
    public OwnCounter[] counters = [];

    ZWidgetBase? screen;
    List<FlyData> flights = [];
    int flying;

    [Authored]
    public sealed class OwnCounter
    {
        public PrizeType[] types = [];
        public UiRect box = null!;
        public UiRect? icon;
        public Label? text;
    }

    /// <summary>One reward's flight.</summary>
    /// <param name="Prize">The reward; its count drops as the icons arrive.</param>
    /// <param name="StartPos">The world position to start from; by default the middle of the screen.</param>
    /// <param name="EndPos">The world position to fly to; by default the type's counter.</param>
    public sealed record FlyData(Prize Prize, Vector3? StartPos = null, Vector3? EndPos = null);

    static List<Prize> Awaited => ZUITool.instance!.newAddPrize2;

    public void Load(List<FlyData> data)
    {
        flights = data.FindAll(static fly => fly.Prize.count != 0);
        Awaited.AddRange(flights.Select(static fly => fly.Prize).Except(Awaited));
        screen = ZWidgetBase.current;
        StartRoutine(_StartMoveEff());
    }

    public RewardTarget? TargetOf(PrizeType type) =>
        Array.Find(counters, counter => counter.types.Contains(type)) is { } own ? new(own.box, own.icon, own.text) : null;

    public void FlushMoney() { }

    protected override void OnFrame()
    {
        if (!screen.IsLive()) Close();
    }

    protected override void OnDestroy()
    {
        foreach (var fly in flights) ZUITool.instance?.newAddPrize2.Remove(fly.Prize);
        ZUITool.FlushAnyoneCoinAndGem();
        base.OnDestroy();
    }

    IEnumerator _StartMoveEff()
    {
        // Copy the prizes: the flights decrement their counts.
        var gains = flights.ConvertAll(static fly => new Prize(fly.Prize.type, fly.Prize.id, fly.Prize.count));
        foreach (var fly in flights)
        {
            flying++;
            var target = FindTarget(fly.Prize.type);
            if (target.Box is { Object.Active: false } own)
            {
                own.Object.Active = true;
                own.Object.Parent!.Rect.FlushSize();
            }
            var end = fly.EndPos ?? (target.Icon ?? target.Box)?.GetCenterPos() ?? default;
            if (RewardCounter.Of(fly.Prize.type) is { } counter) MoveEff(fly, counter, target, end);
            else StartRoutine(ShowFlyTemp(fly, target.Box, end));
            yield return new WaitSeconds(NextAfter);
        }
        var tips = SHOW_FLY_TIP ? flyAwardTipController.Open(gains) : null;
        yield return new WaitSeconds(RestAfter);
        while (flying > 0 || tips is { Running: true }) yield return null;
        yield return new WaitSeconds(RestAfter);
        Close();
    }

    /// <summary>Asks the open dialogs and screens, topmost first, then this panel.</summary>
    RewardTarget FindTarget(PrizeType type)
    {
        foreach (var open in ZUITool.RewardScreens().Append(this))
            if (open.TargetOf(type) is { } target) return target;
        return default;
    }

    /// <summary>Flies many small icons, each carrying part of the count.</summary>
    void MoveEff(FlyData fly, RewardCounter counter, RewardTarget target, Vector3 end)
    {
        var (gain, total) = (fly.Prize.count, counter.Count(ZUserData.instance!));
        Show(fly.Prize.type, target.Text);
        ZSoundTool.PlaySound("get_Gem");
        var perIcon = PerIcon(fly.Prize.type, Math.Abs(gain));
        ZUIEffect.current!.AddItemEffect(
            counter.Icon, total - gain, total, perIcon, fly.StartPos ?? default, end, target.Box, Count, Object, showText: gain < 0);

        void Count(int reached)
        {
            ZSoundTool.PlaySound("Coin_Up");
            fly.Prize.count = total - reached;
            Show(fly.Prize.type, target.Text);
            target.Text?.Color = reached == total ? _textOverColor : _textChangeColor;
            if (reached == total) flying--;
        }
    }

    static void Show(PrizeType type, Label? text)
    {
        var ui = ZUITool.instance!;
        text?.Text = ui.ShownText(type);
        foreach (var open in ZUITool.RewardScreens()) open.ShowCount(type, ui.ShownCount(type));
    }

    /// <summary>Amount per icon, chosen to keep the number of icons small.</summary>
    static int PerIcon(PrizeType type, int count) => type == PrizeType.gem ? count <= 20 ? 1 : count / 20 : count / (count <= 50 ? 5 : count <= 100 ? 10 : 20);

    /// <summary>Flies one tile per item, up to <see cref="MostTiles"/>.</summary>
    IEnumerator ShowFlyTemp(FlyData fly, UiRect? box, Vector3 end)
    {
        var tiles = new ToolFlyTemp[Math.Clamp(fly.Prize.count, 0, MostTiles)];
        var left = tiles.Length;
        foreach (ref var tile in tiles.AsSpan())
        {
            tile = toolFlyTemp.Object.Copy(Object).Get<ToolFlyTemp>()!;
            tile.Transform.Position = fly.StartPos ?? default;
            tile.Load(fly.Prize);
            tile.complete += _ =>
            {
                left--;
                if (box is not null) ZUIEffect.Bump(box);
            };
        }
        yield return new WaitSeconds(.6f);
        for (var i = tiles.Length - 1; i >= 0; i--)
        {
            yield return new WaitSeconds(.1f);
            tiles[i].Move(end);
        }
        while (left > 0) yield return null;
        flying--;
    }
}
