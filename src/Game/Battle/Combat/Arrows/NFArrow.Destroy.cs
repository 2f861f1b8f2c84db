namespace Keepfall.Game;

/// <summary>
/// The destroy agreement. Both clients run a projectile's contacts and each sends its own destroy record; the projectile is gone when both
/// have arrived, or a while after the first. So it still lands on the client where it is late.
/// </summary>
public partial class NFArrow
{
    /// <summary>Seconds of fight time for which the second record is awaited.</summary>
    const float LongestAgreement = 2;

    /// <summary>This client's record has arrived; the other client's.</summary>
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
        waitCheckMyDestroyTask = Life.After(Runner, LongestAgreement, () =>
        {
            selfDestory = otherDestroy = true;
            base.CheckMyDestroy(msg);
        });
    }

    void CancelDestroyWait() => StopTask(ref waitCheckMyDestroyTask);

    void DestroySelf()
    {
        if (GetInfo() is { sendDestroyed: false }) MyDestroySync(NFDestroyEvent.OfItself(this), false);
    }

    /// <summary>Its time is up: the deciding client destroys it on both, without an agreement.</summary>
    void Suicide()
    {
        if (IsMyClient() && GetInfo() is { destroyed: false }) NFFightSync.current?.AddDestorySync2(NFDestroyEvent.OfItself(this, "suicide"));
    }
}
