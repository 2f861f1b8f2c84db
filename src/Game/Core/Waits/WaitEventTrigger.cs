namespace Keepfall.Game;

/// <summary>Waits for an <see cref="EventSystemBase"/> message. It listens from its construction, even before it is yielded.</summary>
public class WaitEventTrigger : IWait
{
    readonly byte eventId;
    bool keeping = true;

    public WaitEventTrigger(byte eventId)
    {
        this.eventId = eventId;
        EventSystemBase.Instance.RegiesterMsg(eventId, EventTrigger);
    }

    public bool KeepWaiting => keeping;

    protected virtual void EventTrigger()
    {
        keeping = false;
        EventSystemBase.Instance.UnRegiesterMsg(eventId, EventTrigger);
    }
}
