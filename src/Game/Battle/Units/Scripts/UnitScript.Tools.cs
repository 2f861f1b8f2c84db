using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Common helpers for scripts. Those that return an action are undone when <see cref="Life"/> ends; call the action to undo them earlier.</summary>
public abstract partial class UnitScript
{
    HashSet<string>? reported;

    /// <summary>A value of the unit. A missing one is logged once and reads as the default. List the key in <see cref="NeedsAttribute"/>.</summary>
    protected T? Need<T>(string key, bool noSec = false) => unit.GetP<T>(key, out var value, noSec) ? value : Missing<T>(key);

    /// <summary>A value of the tree, its blackboard or its unit. A missing one is logged once and reads as the default.</summary>
    protected T? Need<T>(NFActionTree tree, string key, bool noSec = false) =>
        tree.HasCollecter(key) || tree.blackboard.ContainsKey(key) || tree.unit.HasP(key) ? tree.GetP<T>(key, noSec) : Missing<T>(key);

    /// <summary>Starts a routine on the fight clock. It pauses while the unit's logic is stopped.</summary>
    protected QelRoutine? Run(IEnumerator body) => Life.Run(unit, body);

    /// <summary>Stops the routine in the field and runs another in its place.</summary>
    protected void Run(ref QelRoutine? routine, IEnumerator body)
    {
        routine?.Stop();
        routine = Run(body);
    }

    /// <summary>Starts a frame routine, for visuals.</summary>
    protected Routine? RunFrames(IEnumerator body) => Object.ActiveInScene ? Life.RunFrames(this, body) : null;

    protected QelRoutine? After(float seconds, Action action) => Life.After(unit, seconds, action);

    /// <summary>Calls the action now and in every step of the fight clock.</summary>
    protected QelRoutine? EachStep(Action action)
    {
        return Run(Steps());

        IEnumerator Steps()
        {
            while (true)
            {
                action();
                yield return null;
            }
        }
    }

    /// <summary>Applies a change now, and undoes it when this script's life or that of <paramref name="other"/> ends.</summary>
    /// <example><c>While(hero, () => hero.OnHarm += Hit, () => hero.OnHarm -= Hit);</c></example>
    protected Action While(IHasLife other, Action apply, Action undo)
    {
        var (own, theirs) = (Life, other.Life);
        if (!own.Alive || !theirs.Alive) return static () => { };
        var undone = false;
        apply();
        own.OnEnd(Once);
        theirs.OnEnd(Once);
        return Once;

        void Once()
        {
            if (undone) return;
            undone = true;
            own.Forget(Once);
            theirs.Forget(Once);
            undo();
        }
    }

    /// <summary>Overrides a status: a stop, an immunity, a state flag.</summary>
    protected Action Override<T>(NFUnit target, NFUnit.StatusType status, T value) =>
        While(target, () => target.AddPConver(status, value), WhileActive(target, () => target.RemovePConver(status, value)));

    /// <param name="rate">0.2 means +20 %.</param>
    protected Action Raise(NFUnit target, NFUnit.StatusType status, float rate) =>
        While(target, () => target.AddPRateAdd(status, rate), WhileActive(target, () => target.RemovePRateAdd(status, rate)));

    /// <param name="rate">0.2 means -20 %.</param>
    protected Action Lower(NFUnit target, NFUnit.StatusType status, float rate) =>
        While(target, () => target.AddPRateDiff(status, rate), WhileActive(target, () => target.RemovePRateDiff(status, rate)));

    /// <summary>Starts an effect that stops when <see cref="Life"/> ends at the latest. Does nothing for an empty name.</summary>
    /// <param name="parent">Defaults to the fight's transform.</param>
    /// <param name="worn">Takes the look of the unit's skin, if there is one.</param>
    protected Held<FightEffect> ShowEffect(string? name, Vector3 at, Transform? parent = null, bool worn = false)
    {
        if (name.IsNullOrEmpty() || !Life.Alive) return default;
        var effect = EffectManager.current?.CreateEffect(
            name, at, Quaternion.Identity, parent ?? NFFight.current?.Transform, suffix: worn ? unit.createUnitParam?.skinSuffix ?? "" : "");
        var held = effect.Hold();
        if (effect is not null) Life.OnEitherEnd(effect.Life, () => held.Value.Live()?.MyStop());
        return held;
    }

    /// <summary>The name of the effect that the unit's row lists under "Record" with this tag.</summary>
    protected string? EffectNamed(string tag) => unit.GetEffectFirst(NFResType.Record, tag);

    /// <summary>A hit by the unit; a negative amount heals. Both clients may call it: it is applied once.</summary>
    protected void Harm(NFHarmableUnit target, float amount, string tags = "") =>
        target.Harm(NFHarmEvent.Create(unit.quality, unit.lv, NFTag.Create(tags), amount, unit, target));

    /// <summary>Destroys a unit on both clients; does nothing on the non-owning client.</summary>
    protected void DestroyUnit(NFUnit target, string tags = "") =>
        target.MyDestroySync(NFDestroyEvent.Create(NFTag.Create(tags), unit.GetInfo(), target.GetInfo(), deepClone: true));

    /// <summary>Skips the undo for a stopped unit, which has dropped its modifiers already.</summary>
    static Action WhileActive(NFUnit target, Action undo) => () =>
    {
        if (target.Active && target.IsLive()) undo();
    };

    T? Missing<T>(string key)
    {
        if ((reported ??= []).Add(key)) Log.Error($"{GetType().Name}: unit {unit.templateId} has no value \"{key}\"");
        return default;
    }
}
