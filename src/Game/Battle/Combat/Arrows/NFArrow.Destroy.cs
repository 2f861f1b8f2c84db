namespace Keepfall.Game;

/// <summary>
/// Destroy handshake. Both clients simulate a projectile's contacts and each sends its own destroy event; the projectile is destroyed when both have
/// arrived, or on a timeout after the first. So it still hits on the client that lags.
/// </summary>
public partial class NFArrow
{
    /// <summary>Timeout for the second destroy event, in seconds of fight time.</summary>
    const float LongestAgreement = 2;

    /// <summary>Whether this client's destroy event, and the other client's, have arrived.</summary>
    bool selfDestory, otherDestroy;

    QelRoutine? waitCheckMyDestroyTask;

    protected override bool BothClientsDestroy => true;

    static bool OtherClientPlays =>
        NFFightSync.current is { standalone: false } && !NFFightSync.OtherIsSilent
        && ZUserData.instance is not ({ isAllEnemyIsAI: true } or { isQuickly: true });

    public override void CheckMyDestroy(NFDestroyEvent? msg)
    {
        ShowSliderUI = false;
        if (msg is { destry2: false } && OtherClientPlays)
        {
            var own = msg.clientid == NFFight.current?.clientId;
            selfDestory |= own;
            otherDestroy |= !own;
            if (!(selfDestory && otherDestroy))
            {
                if (own) Vanish();
                WaitCheckMyDestroy(msg);
                return;
            }
        }
        CancelDestroyWait();
        base.CheckMyDestroy(msg);
    }

    void Vanish()
    {
        nfCollider.MyStop();
        if (trans is { Active: true }) trans.MyStop();
        Hidden(null);
    }

    void WaitCheckMyDestroy(NFDestroyEvent msg)
    {
        CancelDestroyWait();
        tempDesEvent = msg;
        waitCheckMyDestroyTask = Life.After(Runner, LongestAgreement, () =>
        {
            selfDestory = otherDestroy = true;
            base.CheckMyDestroy(msg);
        });
    }

    void CancelDestroyWait() => StopTask(ref waitCheckMyDestroyTask);

    /// <param name="brokenBy">What it has met.</param>
    void DestroySelf(NFUnitInfo? brokenBy = null)
    {
        if (GetInfo() is { sendDestroyed: false } record) MyDestroySync(NFDestroyEvent.Create(NFTag.Create(""), record, record, brokenBy), false);
    }

    /// <summary>Called when its time is up: a client that can end it destroys it on both, without the handshake.</summary>
    void Suicide()
    {
        if (CanEnd && GetInfo() is { destroyed: false }) NFFightSync.current?.AddDestorySync2(NFDestroyEvent.OfItself(this, "suicide"));
    }
}
