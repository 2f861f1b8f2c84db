/*
 * Lets the player challenge the master and counts down the rest after the last fight. UpdateTime
 * renews the countdown and, once the rest is over, has the widget check the player's flags again;
 * the challenge flag then decides between countdown and tip, and through Allow whether the button
 * reacts. A click passes several checks before the request goes out.
 */
using UserType = Keepfall.Game.ArenaMatchWidget.UserType;

namespace Keepfall.Game;

/// <summary>Offers to challenge the master, once he has rested from his last fight.</summary>
public sealed class ArenaRightUser_ParticipationPanel : ArenaClockPanel
{
    public Button participationButton = null!;
    public Label coolingText = null!;
    public ArenaBandTip tip = null!;

    /// <summary>A challenge hasn't been answered.</summary>
    bool clicked;

    protected override void OnWake()
    {
        base.OnWake();
        participationButton.Clicked += OnClickParticipationButton;
        arenaMatchWidget.OnSetCurrentType += Allow;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        arenaMatchWidget.OnSetCurrentType -= Allow;
    }

    protected override void ArenaObjActiveByUserType_OnUpdateActive(bool active)
    {
        base.ArenaObjActiveByUserType_OnUpdateActive(active);
        // A fresh showing starts without a pending challenge, and the texts are filled now instead
        // of at the next UpdateTime.
        clicked = false;
        if (active && Arena is { } arena) UpdateTime(arena);
    }

    protected override void UpdateTime(ArenaData arena)
    {
        tip.Load(arena.arenaZoneID);
        var cooling = GamePara.leitai_coolingtime;
        // Without an earlier fight the master counts as fully rested.
        var rested = arena.fightEndTime is { } end ? SecondsSince(end) : int.MaxValue;
        // Must come before the flag is read below, so that a change made by the check shows in the
        // same pass.
        if (rested > cooling) arenaMatchWidget.CheckCanParticipationType();
        var mayChallenge = arenaMatchWidget.GetUserType().HasFlag(UserType.可攻擂);
        coolingText.Object.Active = !mayChallenge;
        tip.Object.Active = mayChallenge;
        // With a cooling of 30 and 12 seconds rested it reads 18; the clamp turns the huge value
        // for no fight into 0.
        coolingText.Text = $"冷却时间:{Math.Clamp(cooling - rested, 0, cooling)}秒";
    }

    void Allow(UserType userType) => participationButton.Interactable = userType.HasFlag(UserType.可攻擂);

    void OnClickParticipationButton()
    {
        if (clicked || Arena is not { arenaZoneID: var zone, arenaID: var arena, masterData: { } master }) return;
        if (master.userId == ZUserData.instance!.userId) return;
        if (arenaMatchWidget.CantJoinFireTime())
        {
            ZUITool.instance?.ShowMessage("擂台快要关门了，明天再来吧");
            return;
        }
        if (!ArenaMatchWidget.RequireBand(zone)) return;
        // Set before sending, so further clicks are ignored until the answer, whether yes or no,
        // clears it.
        clicked = true;
        ArenaMatchWidget.SendArenaAction_JoinParticipation(zone, arena, ArenaMatchWidget.ChallengeMaster, _ => clicked = false);
    }
}
