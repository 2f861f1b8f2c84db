/*
 * Builds three servant talents, each started by Talent with a row of numbers already checked for
 * length: a rage that comes and goes, a set starting x, and a timed shield. All subscribe through
 * OnCreated, so they act on units created after setup. The rage keeps handles to those units and
 * hangs its undo actions on one LifeScope, whose end clears them together. The shield runs as a
 * routine tied to the servant, its state held in captured locals.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Talents that act on the hero's servants.</summary>
public sealed partial class NFActionMount_00000Control
{
    const int ShieldBarLayer = 70;

    static bool IsServantWith(NFUnitInfo? record, string tag) => record?.type == typeof(NFServant) && record.tags?.HasTag(tag) == true;

    /// <param name="values">Seconds of calm and of rage; bonuses to attack speed, attack and harm taken.</param>
    void SetServantRage(NFActionTree tree, float[] values)
    {
        var show = HeroMark("召唤物狂暴");
        var rage = new LifeScope();
        List<Held<NFUnit>> marked = [];
        // Needed because the loop below ends a rage only after its full wait, so bonuses could
        // otherwise outlast the buff or the hero.
        Life.OnEitherEnd(addToRole.Life, rage.End);
        Life.Run(addToRole, RoleRageTask());
        OnCreated(wholeChain: true, (record, made) =>
        {
            // Lets through a tagged servant and also whatever such a servant creates, which need
            // not be tagged or be a servant.
            if (!IsServantWith(record, "可以狂暴") && !IsServantWith(made.creater, "可以狂暴")) return;
            marked.RemoveAll(static held => held.Value is null);
            marked.Add(made.Hold());
            if (rage.Alive) SetRage(made);
        });

        IEnumerator RoleRageTask()
        {
            while (true)
            {
                yield return QelWaitTime.Wait(values[0]);
                if (!addToRole.Active) yield break;
                // The scope must begin before SetRage, which hangs each undo on rage.Current.
                rage.Begin();
                foreach (var held in marked)
                    if (held.Value is { } servant) SetRage(servant);
                show(true);
                yield return QelWaitTime.Wait(values[1]);
                rage.End();
                show(false);
            }
        }

        void SetRage(NFUnit target)
        {
            var mark = ShowEffect(EffectNamed("召唤物狂暴"), target.heart!.Position, target.heart);
            if (mark.Value is { } effect) target.AddEffect(effect);
            rage.Current.OnEnd(() => mark.Value?.MyStop());
            rage.Current.OnEnd(Raise(target, NFUnit.StatusType.SERVANTATTACKSPEED, values[2]));
            rage.Current.OnEnd(Raise(target, NFUnit.StatusType.ATTACK, values[3]));
            rage.Current.OnEnd(Raise(target, NFUnit.StatusType.GETHARM, values[4]));
        }
    }

    /// <param name="values">The x at which the left side's servants appear, by quality.</param>
    void SetServantPositionChange(NFActionTree tree, float[] values) => OnCreated(wholeChain: false, (record, servant) =>
    {
        // Qualities 0 to 4 index the five numbers; with any other quality the servant stays where
        // it appeared.
        if (!IsServantWith(record, "可以更改位置") || record.UnitQuality is not (>= 0 and <= 4 and var quality)) return;
        // Only x changes: a 3 in the row gives 3 on the left side and -3 otherwise.
        servant.PlaceAt(servant.Transform.Position with { X = values[quality] * (record.teamType == TeamType.Left ? 1 : -1) });
        ShowEffect(EffectNamed("更改召唤物位置"), servant.heart!.Position);
    });

    /// <param name="values">The shield's share of the servant's health, and its seconds.</param>
    void SetServantShield(NFActionTree tree, float[] values) => OnCreated(wholeChain: true, (record, made) =>
    {
        if (record.type == typeof(NFServant)) made.Life.Run(made, ServantShieldTask((NFServant)made, values[0], values[1]));
    });

    IEnumerator ServantShieldTask(NFServant servant, float share, float seconds)
    {
        // With 200 health and a share of 0.3 the shield holds 60.
        var maxHp = servant.maxHp * share;
        var hp = maxHp;
        var plating = ShowEffect(EffectNamed("召唤物护盾"), servant.heart!.Position, servant.Transform);
        if (plating.Value is { } effect)
        {
            effect.Transform.LocalScale = new(servant.nfCollider.Length / 3);
            servant.AddEffect(effect);
        }
        yield return null;

        var bar = servant.Object.FindBelow<NFProgressBarManager>()?.GetDefaultBar();
        var takeDown = While(servant, PutUp, TakeDown);
        // Ends when the time is up or damage takes hp below zero: 60 less a hit of 70 is -10,
        // which stops the loop at its next check.
        for (var time = 0f; time < seconds && hp >= 0; time += QelFixedUpdateManager.deltaTime) yield return null;
        takeDown();

        void Absorb(float damage) => hp -= damage;

        void PutUp()
        {
            servant.lockHPValue = servant.maxHp;
            servant.OnHPChanged += Absorb;
            bar?.AddReplace(ShieldBarLayer, () => maxHp, () => hp);
        }

        // Must mirror PutUp step by step. The bar may be destroyed by now, hence the Live check.
        void TakeDown()
        {
            servant.lockHPValue = 0;
            servant.OnHPChanged -= Absorb;
            bar.Live()?.RemoveReplace(ShieldBarLayer);
            plating.Value?.MyStop();
        }
    }
}
