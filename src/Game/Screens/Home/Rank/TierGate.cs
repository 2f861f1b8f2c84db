using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// The gate of a tier on the cup road. A click on its banner shows the tier's prizes, one beside it unfolds the cards that it adds to the chests.
/// </summary>
public sealed class TierGate : Component
{
    const float UnfoldTime = .3f;

    /// <summary>Of the strip: around the cards, and at most.</summary>
    const float Border = 28, Widest = 700;

    public Label tierName = null!, tierPoints = null!;
    public Button cardsBut = null!;
    public DuanWeiUnLockItem duanWeiUnLockItem = null!;

    public SceneObject reachedSign = null!;

    public UiRect strip = null!;
    public ScrollView cards = null!;

    int tier, points;
    bool isOpen;

    /// <param name="points">Where the tier begins.</param>
    public void Load(int points)
    {
        this.points = points;
        tier = GamePara.GetDuanWei(points);
        tierName.Text = MWCupAward.RankName(points);
        tierPoints.Text = points.ToString();
        cardsBut.Object.Active = Unlocked.Length > 0;
    }

    /// <param name="best">As far as the player is shown to have come.</param>
    public void ShowStatus(float best) => reachedSign.Active = best >= points;

    public void ShowPrizes() =>
        ZUITool.instance?.Open<AwardDialog>()?.Load(new() { ["tag"] = tierName.Text, ["jiewei"] = tier, ["box"] = GamePara.GetDuelBoxes(tier).Join('|') });

    protected override void OnWake() => cardsBut.Clicked += Unfold;

    int[] Unlocked => UnlockInfo.IdsOf(GamePara.duanweiunlock.GetValueOrDefault(points));

    /// <summary>Unfolds the strip, or folds it again.</summary>
    void Unfold()
    {
        isOpen = !isOpen;
        ZSoundTool.PlaySound(isOpen ? "Panel_Open" : "Panel_Close");
        strip.StopTweens();
        if (isOpen)
        {
            if (!strip.Object.Active) strip.SetSizeDeltaX(0);
            strip.Object.Active = true;
            var status = ZUserData.instance!.GetMaxWeiWang() < points ? AwardShowType.Not : AwardShowType.Mask;
            foreach (var (tile, id) in cards.Content.Object.Fill(duanWeiUnLockItem, Unlocked))
            {
                tile.Load(id);
                tile.SetStatus(status);
            }
            cards.Content.FlushSize();
        }
        var width = isOpen ? Math.Min(cards.Content.Size.X + Border, Widest) : 0;
        strip.Tween(Prop.Size, new Vector2(width, strip.SizeDelta.Y), UnfoldTime).With(Ease.CubicOut).WhenDone(() => strip.Object.Active = isOpen);
    }
}
