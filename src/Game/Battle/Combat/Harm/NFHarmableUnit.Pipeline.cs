/*
 * Runs a hit, or a heal when the value is below 0, through steps that read and rewrite the same
 * NFHarmEvent. Harm applies the target's rates, lets the attacker's listeners see the result, adds
 * flat amounts, raises OnHarm, then settles crit. Land at last hands the record to DiffHp, unless
 * the hit was dodged or ignored. The order matters, because each step works on the value and tags
 * that the earlier ones left.
 */
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>The harm pipeline: from a harm record to the amount that <see cref="DiffHp"/> applies.</summary>
public abstract partial class NFHarmableUnit
{
    /// <summary>Illusions attack and flash their target although they deal no damage.</summary>
    const string Illusion = "幻象";

    /// <summary>A hit above this share of a hero's maximum health counts as heavy.</summary>
    internal const float HeavyShare = .25f;

    /// <summary>Damage factor by the tag of the attacker or of the hit.</summary>
    Dictionary<string, float>? endHarmRateResultDic;

    public void Harm(NFHarmEvent harm)
    {
        WarnPlayer(harm);
        if (resurrecting) return;
        ExplorationRates.Apply(harm, this);
        if (!harm.IsSelfHarm) ApplyTargetRates(harm);
        if (harm.target is { tags: { } marks } block && block.type == typeof(NFStage) && marks.HasTag("不被攻击"))
        {
            if (marks.HasTag("受击特效")) PlayEffect(harm);
            return;
        }

        var attack = ReportAttack(harm);
        if (harm is { from: not null, IsSelfHarm: false }) AddFlatAmounts(harm);
        if (harm.value != 0)
        {
            var cursed = Curses.Cancel(harm);
            HarmEvent(harm);
            // Zeroed only after the handlers have run, so whatever they write to the value is
            // dropped too.
            if (cursed) harm.value = 0;
        }
        if (!harm.isDodge && attack is not null) SettleCrit(harm, attack);
        if (harm.isDodge || GetStatusP<bool>(IGNOREHARM)) PlayEffect(harm);
        else Land(harm);
    }

    /// <summary>Raises <see cref="OnHarm"/>. A handler's error is logged and thrown on.</summary>
    public void HarmEvent(NFHarmEvent harm)
    {
        try
        {
            OnHarm?.Invoke(harm);
        }
        catch (Exception e)
        {
            Log.Error(this, e);
            // Thrown on, this ends Harm before Land, so the hit takes no health.
            throw;
        }
    }

    void WarnPlayer(NFHarmEvent harm)
    {
        // Judged by the value as it comes in, before any rate: with a maximum of 1000, it must
        // exceed 250.
        if (NFController.current?.role == this && IsMyClient() && MathF.Abs(harm.value) > HeavyShare * maxHp)
            GameWidget.instance?.ShowRedCircleTip(enterTime: .2f, exitTime: .5f, delay: 0, strength: 1);
    }

    void ApplyTargetRates(NFHarmEvent harm)
    {
        var from = harm.from;
        // Added before the loop below, so that rates by tag can match the kind of attacker.
        if (from?.type == typeof(NFArrow)) harm.tags.Add(NFArrow.MY_TAG);
        else if (from?.type == typeof(NFServant)) harm.tags.Add(NFServant.MY_TAG);

        var taken = NFFight.current?.fightType == GamePara.fightTypeCoinChallenge ? 1 : MathF.Max(GetStatusP<float>(GETHARM), GamePara.AnyLimit);
        var takenFromSkills = from?.info is { } row && !NFSkillInfo.IsNormalAttack(row.GetVal("depend", -1)) ? GetStatusP<float>(GETSKILLHARM) : 1;
        // The two factors add their distances from 1 instead of multiplying: 1.5 and 1.2 give 1.7,
        // not 1.8.
        harm.value *= takenFromSkills + taken - 1;

        if (endHarmRateResultDic is not null)
            foreach (var (tag, rate) in endHarmRateResultDic)
                if (tag == "Default" || from?.tags?.HasTag(tag) == true || harm.tags.HasTag(tag)) harm.value *= rate;
        OnReadyHarmRate?.Invoke(harm);
    }

    Dictionary<string, float> CollectEndHarmRates()
    {
        Dictionary<string, float> rates = [];
        // Several own tags may name the same attacker tag; their rates multiply, so 1.5 and 0.8
        // give 1.2.
        foreach (var (ownTag, (attackerTag, rate)) in GamePara.endHarmRateDic)
            if (tags!.HasTag(ownTag)) rates[attackerTag] = rates.GetValueOrDefault(attackerTag, 1) * rate;
        return rates;
    }

    /// <summary>Lets the attacker's listeners change the hit. Null when it is no attack, or a listener failed.</summary>
    static NFAttackEvent? ReportAttack(NFHarmEvent harm)
    {
        if (harm.from is not { } from || harm.target?.unit.Live() is not NFHarmableUnit) return null;
        if (harm.value <= 0 && from.tags?.HasTag(Illusion) != true) return null;
        try
        {
            var attack = NFAttackEvent.Create(harm.value, from, harm.target, harm.isCrit, harm);
            from.AttackTarget(attack, false);
            if (attack.addTag.Count > 0) harm.tags.AddRange(attack.addTag.Values);
            return attack;
        }
        catch (Exception e)
        {
            Log.Error($"拦截无法处理异常:\r\n{e}\r\nvalue:{harm.value}\r\nfrom:{from}\r\ntarget:{harm.target?.ToString() ?? "NULL"}");
            // The hit still goes on after an error; null only makes Harm skip SettleCrit.
            return null;
        }
    }

    static void AddFlatAmounts(NFHarmEvent harm)
    {
        // Extras follow the sign of the hit, so an extra of 10 on a heal becomes -10 and heals
        // more.
        if (Overrides(harm.from?.unit.Live(), ADDITIONHARM) is { Count: > 0 } extras)
            foreach (var extra in extras) (harm.additionHarms ??= []).Add(harm.value < 0 ? -extra : extra);
        if (Overrides(harm.target?.unit.Live(), IGNORESOILDHARM) is { Count: > 0 } ignored) (harm.ignoreSoildHarms ??= []).AddRange(ignored);
    }

    static void SettleCrit(NFHarmEvent harm, NFAttackEvent attack)
    {
        // The value of a critical hit already contains CritFactor, which must come out before the
        // attack's own rate goes in. If the factor were 2 and the rate 2.5, 200 would become 100,
        // then 250.
        if (harm.isCrit) harm.value /= NFHarmEvent.CritFactor;
        harm.isCrit |= attack.isCrit;
        if (harm.isCrit) harm.value *= attack.critHamrAddRate;
    }

    void Land(NFHarmEvent harm)
    {
        // Used for the checks and feedback here; DiffHp gets the unrounded value and rounds it up
        // itself.
        var points = MathF.Floor(harm.value);
        if ((points >= 1 || harm.tags.HasTag(Illusion)) && !harm.IsSelfHarm)
        {
            if (lockHPValue != maxHp) PlayEffect(harm);
            StartFlashWhite(points);
        }
        if (hp < points)
        {
            if (GetStatusP<bool>(ISNODIE))
            {
                // DiffHp, which otherwise queues the numbers, isn't reached on this path.
                if (harm.allshowNum && points != 0) Numbers?.Enqueue(new(points, harm.isCrit, harm.from?.level ?? 1));
                return;
            }
            // Stored in the record before DiffHp may send it, because Fall reads it when the hit
            // is applied.
            harm.isResurrect = GetStatusP<bool>(ISRESURRECT);
        }
        // Without ignoreHarmSync this may only send the hit, so health needn't have changed when
        // the next line runs.
        DiffHp(harm, harm.ignoreHarmSync);
        if (points >= 1 && harm.target?.unit.Live() is NFEnemy) OnPVEHarm?.Invoke(points, harm);
    }

    /// <summary>The unit's own list of override values for a status whose entries add up.</summary>
    internal static List<float>? Overrides(NFUnit? unit, StatusType status) => unit?.GetSecVal<float>(StatusKind.Of(status).Key, PostFix_Conver);
}
