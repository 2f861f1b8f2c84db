namespace Keepfall.Game;

/// <summary>A projectile that on "addto" hangs itself on the unit in "挂载目标" and moves with it.</summary>
[Needs("挂载目标")]
public abstract class ClingingShot : UnitScript<NFArrow>
{
    Action? letGo;

    /// <summary>True while it is attached to a carrier.</summary>
    protected bool Clings { get; private set; }

    protected abstract void Attached();

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "addto" || !Life.Alive || Need<NFUnitInfo>("挂载目标") is not { destroyed: false } record || record.unit.Live() is not { } carrier) return;
        letGo?.Invoke();
        letGo = While(carrier, Attach, Detach);
        Attached();

        void Attach()
        {
            Clings = true;
            Object.SetParent(carrier.Object, keepWorld: true);
            carrier.OnMyDestroy += CarrierDies;
        }

        // Otherwise it would be hidden and pooled with its carrier, and reappear on another unit.
        void Detach()
        {
            Clings = false;
            carrier.OnMyDestroy -= CarrierDies;
            if (!Object.Destroyed && !carrier.ComponentDestroyed) Object.SetParent(NFFight.current?.Object, keepWorld: true);
        }
    }

    void CarrierDies(NFDestroyEvent? e) => letGo?.Invoke();
}
