/*
 * Shows one reward chest as closed, open or taken, and handles a click on it. Load stores the
 * state and sets every visible part from it; ClickItem later reads the same stored state, so Load
 * has to run before a click means anything. A successful opening does not change the chest here:
 * it asks for fresh raid data.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A chest on the beast's bar. It opens once all players together have taken its share of the health.</summary>
public sealed class DBHPAward : Component
{
    public enum State { Closed, Open, Taken }

    const int FirstBox = 420;

    static readonly Color ink = Color.Parse("#1b1e46");

    public Label text_rate = null!;
    public Image img_get = null!, img_bg = null!;
    public SceneObject trans_effP = null!;
    public Button btn_item = null!;

    /// <summary>The ground by state.</summary>
    public Sprite[] sp_bg = [];

    int bossid, index;
    State prize;
    Particles? boxEff;

    /// <summary>
    /// The chests have consecutive ids, so index 0 gives 420 and index 2 gives 422.
    /// </summary>
    int boxid => FirstBox + index;

    /// <param name="index">0 to 2.</param>
    /// <param name="rate">The share that opens it.</param>
    public void Load(int bossid, int index, float rate, State state)
    {
        (this.bossid, this.index, prize) = (bossid, index, state);
        text_rate.Text = $"{MathF.Round(rate * 100)}%";
        text_rate.Object.Active = state != State.Taken;
        (text_rate.Color, text_rate.Outline) = state == State.Open ? (Color.Black, Color.White) : (Color.White, ink);
        img_get.Object.Active = state == State.Taken;
        img_bg.Sprite = sp_bg[(int)state];
        // The glow is made at the first open state and then kept, so later loads only switch it on
        // or off.
        if (state == State.Open) boxEff ??= ZResTool.ShowEffect($"UI_Boss_BoxGlow_0{index + 1}", trans_effP);
        boxEff?.Object.Active = state == State.Open;
    }

    protected override void OnWake() => btn_item.AddListener(ClickItem);

    void ClickItem()
    {
        if (prize == State.Taken) Ui.ShowMessage("奖励已领取");
        else if (prize == State.Closed) Ui.OpenToolDialog(boxid, btn_item.Object.Rect.GetCenterPos());
        else if (DBWidget.instance!.count >= GamePara.gameConfig.GetVal("pve_boss_challenge_times", 0)) Ui.ShowMessage("您必须至少参与一次才可领取");
        else
            Player.OpenBox(ZUserData.OpenboxMathod.DoubleBoss, boxid, prizes =>
            {
                Player.FlushDoubleBossData(static () => DBWidget.instance?.NeedFlushData());
                // The request takes the chest's number from 1, unlike the index from 0 that boxid
                // is built on.
                Ui.OpenBox(prizes, boxid);
            }, null, bossid, index + 1);
    }
}
