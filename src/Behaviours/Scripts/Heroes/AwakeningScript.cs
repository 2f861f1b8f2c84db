using System.Collections;

namespace Keepfall.Game;

/// <summary>A hero's passive buff. It is in force from the notice "Trigger" to "Stop", or to the end of the buff.</summary>
public abstract class AwakeningScript : UnitScript<NFBuff>
{
    readonly LifeScope awakening = new();

    protected NFRole nFRole { get; private set; } = null!;

    /// <summary>Lifetime of the running awakening; tie to it whatever must end with it.</summary>
    protected Lifetime Awake => awakening.Current;

    /// <summary>A "Trigger" before "Stop" ends the running awakening and begins another; otherwise it is ignored.</summary>
    protected virtual bool BeginsAnew => false;

    protected override void Begin()
    {
        nFRole = (unit.createrRole?.unit as NFRole)!;
        if (nFRole?.GetInfo() is { } record) While(nFRole, () => record.OnBaseCreateUnit += UnitCreated, () => record.OnBaseCreateUnit -= UnitCreated);
    }

    protected sealed override void Notice(string name, NFActionTree tree)
    {
        if (name == "Stop") awakening.End();
        if (name != "Trigger" || awakening.Alive && !BeginsAnew || !Life.Alive || nFRole is not { Active: true }) return;
        awakening.End();
        awakening.Begin();
        Trigger(tree);
    }

    protected override void End() => awakening.End();

    protected abstract void Trigger(NFActionTree tree);

    /// <summary>Called when the hero, or a unit that it created, creates a unit.</summary>
    protected virtual void Created(NFUnit made) { }

    /// <summary>Raises a status of the hero for this awakening by the buff's value of that name.</summary>
    protected void RaiseHero(NFUnit.StatusType status, string key) => Awake.OnEnd(Raise(nFRole, status, Need<float>(key)));

    protected void LowerHero(NFUnit.StatusType status, string key) => Awake.OnEnd(Lower(nFRole, status, Need<float>(key)));

    protected void OnHeroHarm(QelEvent<NFHarmEvent> handler)
    {
        var hero = nFRole;
        Awake.OnEnd(While(hero, () => hero.OnHarm += handler, () => hero.OnHarm -= handler));
    }

    /// <summary>Repeats an action during this awakening, first after one interval.</summary>
    protected void Every(string intervalKey, Action action)
    {
        Awake.Run(unit, Repeat(Need<float>(intervalKey)));

        IEnumerator Repeat(float seconds)
        {
            while (true)
            {
                yield return QelWaitTime.Wait(seconds);
                if (nFRole.Active) action();
            }
        }
    }

    protected void AddEnergy(int amount) => nFRole.GiveEnergy(amount);

    void UnitCreated(NFCreateUnitEvent e)
    {
        if (e.createUnit is { destroyed: false, unit: { Active: true } made }) Created(made);
    }
}
