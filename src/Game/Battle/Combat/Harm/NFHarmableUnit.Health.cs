using System.Collections;
using System.Runtime.InteropServices;

namespace Keepfall.Game;

/// <summary>Applies hits to the health; death and resurrection.</summary>
public abstract partial class NFHarmableUnit
{
    const string GroundBase = "YP_Stage110";

    QelRoutine? resurrectTask;

    /// <summary>The last hit that took all its health.</summary>
    NFHarmEvent? fatalHit;

    /// <summary>Hits are ignored while this is true.</summary>
    [RunTime] public bool resurrecting { get; private set; }

    /// <summary>The part of the maximum health that can't be healed.</summary>
    public float SealedHp => Sum(Overrides(this, StatusType.SEALHPUPPERLIMIT));

    /// <summary>Applies a hit locally, or has the attacker's owning client send it to both clients.</summary>
    /// <param name="isSync">Applies it here without sending: it came from the relay, or is local only.</param>
    public virtual void DiffHp(NFHarmEvent harm, bool isSync)
    {
        if (templateId == GroundBase) return;
        // Each client computes the hits on projectiles itself, unless a hero deals them.
        if (!isSync && (this is not NFArrow || harm.from?.type == typeof(NFRole)))
        {
            if (harm.from?.IsMyClient() == true) NFFightSync.current?.AddHarmSync(harm);
            return;
        }
        if (lockHP) return;

        var amount = 1 + harm.addHarmRates > 0 ? (1 + harm.addHarmRates) * harm.value : MathF.Ceiling(harm.value);
        TallyDamage(harm, amount);
        var ignoreBudget = MathF.Max(0, Sum(harm.ignoreSoildHarms));
        var main = MathF.Ceiling(Absorb(amount, ref ignoreBudget));
        var total = main;
        foreach (var extra in CollectionsMarshal.AsSpan(harm.additionHarms)) total += Absorb(extra, ref ignoreBudget);
        QueueNumbers(harm, main);

        var before = hp;
        hp = MathF.Max(0, MathF.Min(hp - total, maxHp - SealedHp));
        hp = MathF.Max(hp, lockHPValue);
        if (harm.notDestroyTarget) hp = MathF.Max(hp, 1);
        OnHPChanged?.Invoke(total);
        OnHPChanged2?.Invoke(this, harm, total);
        if (before != hp) OnHPRealChanged?.Invoke(this, harm, before - hp);

        if (NeedLog()) Trace($"受到{FightLog.GetNameByTemplateId(harm.from?.templateId ?? "")}的伤害:{total} hp:{before}=>{hp}");

        if (hp <= 0) Fall(harm);
        if (harm.noBallisticAttack) NFController.current?.NoBallisticShootEffect(harm);
    }

    /// <summary>Raises <see cref="OnHPChanged"/> for a change that didn't come from a hit.</summary>
    public void TriggerHPChanged(float value) => OnHPChanged?.Invoke(value);

    /// <inheritdoc cref="TriggerHPChanged"/>
    public void ThrowOnHPChangeEvent(float hpDiff) => TriggerHPChanged(hpDiff);

    /// <summary>Kills a unit whose fatal hit nobody acted on, because the owner was gone or this client was catching up.</summary>
    internal void DieIfOverdue()
    {
        if (hp <= 0 && fatalHit is { target: { sendDestroyed: false, destroyed: false } victim } && victim == GetInfo()) Fall(fatalHit);
    }

    /// <summary>What is left of a damage amount after the budget has taken its share. Healing passes untouched.</summary>
    static float Absorb(float amount, ref float budget)
    {
        var absorbed = Math.Clamp(amount, 0, budget);
        budget -= absorbed;
        return amount - absorbed;
    }

    /// <summary>Credits the hero behind the attacker, for the choice of the most valuable player.</summary>
    static void TallyDamage(NFHarmEvent harm, float amount)
    {
        if (harm is not { IsSelfHarm: false, from.createrBase: { } hero, target.type: var kind } || hero.type != typeof(NFRole)) return;
        if (kind == typeof(NFRole) || kind == typeof(NFEnemy)) NFFight.current?.AddRoleHit(hero.id, amount + Sum(harm.additionHarms));
    }

    void Fall(NFHarmEvent harm)
    {
        if (this is NFRole)
            GetInfo()?.nowBuffs.Find(static buff => buff.templateId == "BF_00000" && buff.unit.IsLive())?.unit!.SetP("禁用觉醒", true);
        if (harm.isResurrect)
        {
            if (!resurrecting) resurrectTask = Runner.StartQelTask(ResurrectTask());
            return;
        }
        fatalHit = harm;
        var death = NFDestroyEvent.Create(harm.tags, harm.from, GetInfo(), harm.arrowPeneFromUnitInfo, deepClone: true);
        if (this is NFRole) Numbers?.Stop();
        MyDestroySync(death, false);
    }

    IEnumerator ResurrectTask()
    {
        hp = 1;
        resurrecting = true;
        var wait = 0f;
        foreach (var handler in Delegate.EnumerateInvocationList(OnStartResurrect)) wait = handler(GetInfo(), wait);
        var view = Object.FindBelow<RoleBase>();
        view?.PlayDeath(0);
        for (; wait > 0; wait -= QelFixedUpdateManager.deltaTime) yield return null;
        if (OnEndResurrect is { } getUp) hp = getUp(GetInfo(), 1) * maxHp;
        view?.StopDeath();
        resurrecting = false;
        resurrectTask = null;
    }

    void StopResurrection()
    {
        StopTask(ref resurrectTask);
        resurrecting = false;
    }

    static float Sum(List<float>? amounts)
    {
        var sum = 0f;
        foreach (var amount in CollectionsMarshal.AsSpan(amounts)) sum += amount;
        return sum;
    }
}
