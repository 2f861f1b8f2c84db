/*
 * Shows the prize worked out from otherReward and keepStartTime, renewed on each UpdateTime. The
 * label is hidden while the arena has no master, though its text is still set.
 */
namespace Keepfall.Game;

/// <summary>What the arena has brought its master so far.</summary>
public sealed class ArenaHasUser_PrizePanel : ArenaClockPanel
{
    public Label masterPrizeText = null!, nonMasterTipText = null!;

    protected override void OnWake()
    {
        base.OnWake();
        nonMasterTipText.Text = Language.Get(LanguageValueType.擂主奖励提示_金币下方);
    }

    protected override void UpdateTime(ArenaData arena)
    {
        masterPrizeText.Object.Active = arena.masterData is not null;
        masterPrizeText.Text = $"x{ArenaReward.Of(arena.otherReward, arena.keepStartTime)}";
    }
}
