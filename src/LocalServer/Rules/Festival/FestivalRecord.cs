namespace Keepfall.LocalServer;

/// <summary>A player's state in an activity that comes again: each round of it begins anew.</summary>
public abstract class FestivalRecord : PlayerRecord
{
    /// <summary>When the last round began in which the player was seen.</summary>
    public DateTime Round { get; private set; }

    protected abstract SystemType Activity { get; }

    protected bool IsOn => Festival.Runs(Activity, Player.Now);

    protected void RequireOn() => Refuse.Unless(IsOn, "活动还没有开始");

    /// <summary>Settles the last round. It may be called again before the next begins.</summary>
    protected abstract void End();

    protected override void CatchUp()
    {
        var round = Festival.At(Activity, Player.Now).showTime;
        if (round <= Round) return;
        End();
        if (IsOn) Round = round;
    }
}
