namespace Keepfall.Game;

/// <summary>Raises the attack of all that the hero makes. Servants lose the bonus when the awakening ends; what is in flight keeps it.</summary>
public abstract class AttackBonusAwakening : AwakeningScript
{
    readonly List<Held<NFUnit>> made = [];

    /// <summary>The undo action of each active bonus.</summary>
    readonly List<(Held<NFUnit> Unit, Action Undo)> bonuses = [];

    float rate;

    protected override void Begin()
    {
        made.Clear();
        bonuses.Clear();
        rate = 0;
        base.Begin();
    }

    /// <summary>Applies the bonus to the hero's units, replacing any earlier one, and to those created during this awakening.</summary>
    protected void SetBonus(float newRate)
    {
        rate = newRate;
        foreach (var (_, undo) in bonuses) undo();
        bonuses.Clear();
        foreach (var held in made)
            if (held.Value is { } target) AddBuffTo(target);
    }

    protected override void Trigger(NFActionTree tree) => Awake.OnEnd(() =>
    {
        foreach (var (target, undo) in bonuses)
            if (target.Value is NFServant) undo();
    });

    protected override void Created(NFUnit target)
    {
        made.RemoveAll(static held => held.Value is null);
        bonuses.RemoveAll(static bonus => bonus.Unit.Value is null);
        made.Add(target.Hold());
        if (Awake.Alive) AddBuffTo(target);
    }

    void AddBuffTo(NFUnit target)
    {
        var undo = Raise(target, NFUnit.StatusType.ATTACK, rate);
        var mark = target is NFBuff || rate == 0 ? default : ShowEffect(EffectNamed("attackup"), target.heart!.Position, target.heart);
        if (mark.Value is { } effect) target.AddEffect(effect);
        bonuses.Add((target.Hold(), undo + (() => mark.Value?.MyStop())));
    }
}
