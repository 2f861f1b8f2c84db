/*
 * Shows one prize for points in the state that PointAwardList has worked out, and claims it. Load
 * keeps the config row, and the click handler, added once on wake, reads the id from it at the
 * time of the click, so a line that is loaded again claims its new prize.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A prize for points.</summary>
public sealed class PointAward : Component
{
    const float Zebra = .1f;
    static readonly Color taken = ZMethodTool.RGBToColor(137, 114, 114);

    public AwardTemp award = null!;
    public Label num = null!, point = null!;
    public Button getBtn = null!;
    public SceneObject gotTip = null!, target = null!, effect = null!;
    public Image bg = null!;

    Hashtable row = [];

    public enum State
    {
        /// <summary>More points are needed.</summary>
        Cant,

        /// <summary>The one that comes next.</summary>
        Target,
        /// <summary>
        /// Reached and open to claim; the button and the effect show in this state alone.
        /// </summary>
        Can,
        IsGet,

        /// <summary>Reached and not claimed by the end.</summary>
        Sent,
    }

    /// <param name="config">A row of "camp_level".</param>
    public void Load(Hashtable config, State state)
    {
        row = config;
        var prize = Prize.StrToPrize(config.GetVal("rewards", ""));
        // Its count stands beside it.
        award.Load(new Prize(prize.itemId, 1));
        num.Text = "x" + prize.count;
        num.Color = state is State.IsGet or State.Sent ? taken : Color.White;
        point.Text = state == State.Sent ? "以通过邮件发放" : $"达到{config.GetVal("left", 0)}积分";
        // Lines with an even index get a faint background, the others a clear one.
        Prop.Alpha.Set(bg, Object.Index % 2 == 0 ? Zebra : 0);
        getBtn.Object.Active = effect.Active = state == State.Can;
        gotTip.Active = state is State.IsGet or State.Sent;
        target.Active = state == State.Target;
    }

    protected override void OnWake() => getBtn.AddListener(() => Player.GetCampPrize(row.GetVal("id", 0), getBtn.Object.Rect, () =>
    {
        // Marks the line itself, since the reload below doesn't load the list in PointAwardPanel.
        // The line may be gone by the time the answer comes.
        this.Live()?.Load(row, State.IsGet);
        Ui.ShowMessage("奖励领取成功");
        ActivityWidget.instance?.Load();
    }), "Btn_SetOn");
}
