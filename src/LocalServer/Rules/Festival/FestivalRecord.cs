namespace Keepfall.LocalServer;

/// <summary>A player's state in an activity that comes again: each round of it begins anew.</summary>
public abstract class FestivalRecord : PlayerRecord
{
    /// <summary>When the last round began in which the player was seen.</summary>
    public DateTimeOffset Round { get; private set; }

    protected abstract SystemType Activity { get; }

    protected bool IsOn => Festival.Runs(Activity, Player.Now);

    protected void RequireOn() => Refuse.Unless(IsOn, "活动还没有开始");

    /// <summary>What was earned in the round and not fetched. It comes by letter before the next begins.</summary>
    protected abstract Prizes Left { get; }

    /// <summary>May be called again before the next round begins.</summary>
    protected abstract void Clear();

    protected override void CatchUp()
    {
        var round = Festival.At(Activity, Player.Now).showTime;
        if (round <= Round.DateTime) return;
        Letters.SendLeft(Player, Festival.NameOf(Activity, Player.Now), Left);
        Clear();
        if (IsOn) Round = new(round, Player.Now.Offset);
    }
}
