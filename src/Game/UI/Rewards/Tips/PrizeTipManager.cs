namespace Keepfall.Game;

/// <summary>Shows queued prize toasts one after another, and destroys itself when idle.</summary>
public sealed class PrizeTipManager : QelSingleton<PrizeTipManager>
{
    const float GAP_Y = 50;
    const float SHOW_GAP_TIME = .1f;
    const float ACTION_TIME = .2f;
    const float SHOW_TIME = 1.5f;
    const float IdleTime = .4f;

    /// <summary>How much lower the lines lie while a guide says something where they would be.</summary>
    const float TalkHeight = 180;

    readonly Queue<PrizeLine> waiting = new();
    readonly TipStack<PrizeTipItem> tips;
    float nextAt, idleSince, height;

    /// <summary>The prototype of a line.</summary>
    public PrizeTipItem template = null!;

    public PrizeTipManager() => tips = new(() => template.Object.Copy(Object).Get<PrizeTipItem>()!, GAP_Y, ACTION_TIME);

    /// <summary>Queues the lines; prizes with a count of 0 are skipped.</summary>
    public void Add(IEnumerable<PrizeLine> prizes)
    {
        foreach (var tip in prizes)
            if (!GamePara.toolConfig.ContainsKey(tip.Prize.itemId)) Log.Error("不存在的道具id:" + tip.Prize.id);
            else if (tip.Prize.count > 0 || tip.Type != YieldTipType.Null) waiting.Enqueue(tip);
    }

    protected override void OnStart() => idleSince = Time.Now;

    protected override void OnFrame()
    {
        if (Time.Now >= nextAt && waiting.TryDequeue(out var next))
        {
            var tip = tips.Take();
            tip.Load(next);
            tips.Add(tip);
            nextAt = Time.Now + SHOW_GAP_TIME;
        }
        if (tips.Count > 0 || waiting.Count > 0) idleSince = Time.Now;
        else if (Time.Now - idleSince > IdleTime) Object.Destroy();
        tips.RemoveOlderThan(SHOW_TIME);
        MakeWay();
    }

    void MakeWay()
    {
        var next = Novice.instance is { TalksAbove: true } ? -TalkHeight : 0;
        if (next == height) return;
        height = next;
        Object.Rect.StopTweens();
        Object.Rect.Tween(Prop.AnchoredY, height, ACTION_TIME);
    }
}
