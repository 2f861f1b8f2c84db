namespace Keepfall.Game;

/// <summary>A castle part with a rig: it idles, flinches when hurt, shows its attack and falls.</summary>
public abstract class MachineScript : UnitScript<NFServant>
{
    protected const int IdleTrack = 1, ActionTrack = 2;

    protected Skeleton? sa { get; private set; }

    /// <summary>The rig's animations; null for none.</summary>
    protected virtual (string? Idle, string Attack, string Death) Animations => ("Standby", "attack", "die1");

    /// <summary>The rig's tracks for being hurt, the attack and the end. A higher one covers a lower one.</summary>
    protected virtual (int Hit, int Attack, int Death) Tracks => (3, ActionTrack, 5);

    /// <summary>The tree notice that plays the attack.</summary>
    protected virtual string? AttackNotice => null;

    /// <summary>Whether a tree's animation request plays the attack.</summary>
    protected virtual bool AttacksOn(string request) => false;

    /// <param name="damage">Negative for a heal.</param>
    protected virtual bool Flinches(float damage) => damage > 0;

    protected override void Wake()
    {
        sa = Object.FindBelow<Skeleton>(inactiveToo: true);
        unit.OnHPChanged += damage =>
        {
            if (Life.Alive && Flinches(damage)) sa?.Overlay(Tracks.Hit, "Gethit1");
        };
        unit.OnPlayAnim += (name, _, _, _, _) =>
        {
            if (Life.Alive && AttacksOn(name)) PlayAttack();
        };
        // The unit's Init clears this event, and not every machine calls this class's Begin.
        unit.OnMyStart += _ => unit.OnStopLogicChanged += StopLogicChanged;
    }

    protected override void Begin()
    {
        sa?.ClearAll();
        if (Animations.Idle is { } idle) sa?.Play(IdleTrack, idle, loop: true);
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (Life.Alive && name == AttackNotice) PlayAttack();
    }

    protected override void Die(NFDestroyEvent? e) => sa?.Play(Tracks.Death, Animations.Death);

    protected virtual void LogicStopped(bool stopped) { }

    protected Playback? PlayAttack() => sa?.Overlay(Tracks.Attack, Animations.Attack);

    void StopLogicChanged(NFUnit _, bool stopped)
    {
        if (Life.Alive) LogicStopped(stopped);
    }
}
