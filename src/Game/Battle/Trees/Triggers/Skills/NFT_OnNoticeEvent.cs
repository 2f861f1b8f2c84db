namespace Keepfall.Game;

/// <summary>A script of the unit sends its trees a notice. The tree is checked at once, not in the next step.</summary>
public sealed class NFT_OnNoticeEvent : QueueTrigger<NFUnit, object?>
{
    [NFParam(Needed = true)] public string? listenKey;
    [NFWrites<object>] public string? dataBBName;

    readonly QelEvent<string, object?> onNotice;

    public NFT_OnNoticeEvent() => onNotice = OnNotice;

    protected override NFUnit FindSource() => unit;

    protected override void Listen(NFUnit source) => source.OnNoticeToTreeEvent += onNotice;

    protected override void Unlisten(NFUnit source) => source.OnNoticeToTreeEvent -= onNotice;

    protected override void Write(object? data) => SetDataToBBTreeObj(dataBBName, data);

    void OnNotice(string key, object? data)
    {
        if (key != listenKey) return;
        var wasOpen = passed;
        OnEvent(data);
        if (passed && !wasOpen) tree.CheckOnce();
    }
}
