namespace Keepfall.Game;

/// <summary>Waits for a message between screens; one that came before the wait counts.</summary>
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
