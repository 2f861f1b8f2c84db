namespace Keepfall.LocalServer;

/// <summary>How often somebody may do something: <paramref name="most"/> times at once, and as many again, evenly spread, in each period.</summary>
/// <param name="refusal">What a player reads who does it more often.</param>
public sealed class Limit(double most, TimeSpan period, string refusal = "操作太频繁了，请稍等")
{
    public double Most => most;

    public TimeSpan Period => period;

    public string Refusal => refusal;
}
