/*
 * Turns time under the beam into stacks of weakening, kept in one Status per unit record. Charged
 * reads the rates, then Shone adds a stack whenever the interval has passed and a target is there.
 * The statuses are shared by all beams through the static dictionary, so a second beam raises and
 * prolongs the existing one. Each Status puts its rates on the bearer, counts down by itself and
 * leaves the dictionary when it is disposed of.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The reversed telescope. What it shines on shrinks, deals less damage and takes more, stack by stack.</summary>
[Needs("缩放间隔", "持续时间", "第一次效果比率", "减速单位集合")]
[Needs("每次缩放变化量", "最大缩放变化量", "每次伤害降低量", "最大伤害降低量", "每次受伤增加量", "最大受伤增加量")]
public sealed class NFActionMount_50081Range : ChargedBeam
{
    /// <summary>The weakening of each unit; several beams add to the same one. It ends with the unit or with the fight at the latest.</summary>
    static readonly Dictionary<NFUnitInfo, Status> statusDic = [];

    Rates perStack, most;
    float interval, sinceStack;

    protected override void Charged()
    {
        interval = Need<float>("缩放间隔");
        // Starts full, so the first target met gets its stack without waiting.
        sinceStack = interval;
        perStack = new(Need<float>("每次缩放变化量"), Need<float>("每次伤害降低量"), Need<float>("每次受伤增加量"));
        most = new(Need<float>("最大缩放变化量"), Need<float>("最大伤害降低量"), Need<float>("最大受伤增加量"));
    }

    protected override void Shone(NFHarmableUnit? target, bool harmed)
    {
        sinceStack += QelFixedUpdateManager.deltaTime;
        // The clock also runs while nothing is hit, so a target met after a long gap is stacked at
        // once. Stacks don't depend on the hits that deal damage.
        if (sinceStack <= interval || target?.GetInfo() is not { destroyed: false } record || NFFight.current is not { fightEnd: false } fight) return;
        sinceStack = 0;
        if (statusDic.TryGetValue(record, out var status)) status.Reset(status.Applied.Plus(perStack, most));
        else
        {
            status = new(target, fight, Need<float>("持续时间"), EffectNamed("status"), most.Scale);
            statusDic[record] = status;
            // The first stack is a share of the maximum, not a normal step: a maximum of .5 at
            // ratio .4 starts at .2, and steps of .1 then lead to .3, .4 and .5.
            status.Reset(default(Rates).Plus(most.Times(Need<float>("第一次效果比率")), most));
        }
        if (Need<List<NFUnitInfo>>("减速单位集合") is { } weakened && !weakened.Contains(record)) weakened.Add(record);
    }

    /// <summary>Shares by which size and attack fall and damage taken rises.</summary>
    readonly record struct Rates(float Scale, float Attack, float Harm)
    {
        public Rates Times(float factor) => new(Scale * factor, Attack * factor, Harm * factor);

        /// <summary>
        /// Each share is capped on its own, so one may stand at its limit while the others still
        /// grow.
        /// </summary>
        public Rates Plus(Rates more, Rates limit) =>
            new(MathF.Min(limit.Scale, Scale + more.Scale), MathF.Min(limit.Attack, Attack + more.Attack), MathF.Min(limit.Harm, Harm + more.Harm));
    }

    /// <summary>The weakening of one unit. It outlasts the beam.</summary>
    sealed class Status
    {
        readonly NFUnit bearer;
        readonly NFUnitInfo nFUnitInfo;
        readonly NFFight fight;
        readonly float waitTime, maxScale;
        readonly QelRoutine? mainTask;
        readonly Held<FightEffect> fe;
        float nowTime;

        public Status(NFUnit bearer, NFFight fight, float duration, string? effect, float maxScale)
        {
            this.bearer = bearer;
            this.fight = fight;
            this.maxScale = maxScale;
            nFUnitInfo = bearer.GetInfo()!;
            waitTime = duration;
            fe = Links.Mark(bearer, effect);
            bearer.OnMyDestroy += BearerDestroyed;
            fight.OnFightEnd += FightEnded;
            bearer.Life.OnEnd(Dispose);
            mainTask = bearer.Life.Run(bearer, Timer());
        }

        public Rates Applied { get; private set; }

        /// <summary>Replaces the rates and starts the duration over.</summary>
        public void Reset(Rates rates)
        {
            // Once size reaches the cap of the beam that created this status, it stays there, even
            // if a later beam brings another cap. Attack and harm still follow the new rates.
            Apply(Applied.Scale == maxScale ? rates with { Scale = maxScale } : rates);
            nowTime = 0;
        }

        void Apply(Rates rates)
        {
            if (rates == Applied) return;
            // The old rates must come off with the very values they were added with, before
            // Applied is overwritten; otherwise the stacks would pile up on the bearer.
            if (Applied != default)
            {
                bearer.RemovePRateDiff(NFUnit.StatusType.UNITSCALE, Applied.Scale);
                bearer.RemovePRateDiff(NFUnit.StatusType.ATTACK, Applied.Attack);
                bearer.RemovePRateAdd(NFUnit.StatusType.GETHARM, Applied.Harm);
            }
            Applied = rates;
            if (rates == default) return;
            bearer.AddPRateDiff(NFUnit.StatusType.UNITSCALE, rates.Scale);
            bearer.AddPRateDiff(NFUnit.StatusType.ATTACK, rates.Attack);
            bearer.AddPRateAdd(NFUnit.StatusType.GETHARM, rates.Harm);
        }

        IEnumerator Timer()
        {
            // Waiting before the first check keeps Dispose from running inside the constructor,
            // even with a duration of 0. Reset prolongs the loop by zeroing nowTime.
            do
            {
                yield return null;
                nowTime += QelFixedUpdateManager.deltaTime;
            }
            while (nowTime < waitTime);
            Dispose();
        }

        void BearerDestroyed(NFDestroyEvent? _) => Dispose();

        void FightEnded(Hashtable _) => Dispose();

        /// <summary>
        /// Reached from the timer, the bearer's destruction, the end of its life or the end of the
        /// fight. Whichever comes first detaches the others. Removing the record lets a later beam
        /// begin again with a first stack.
        /// </summary>
        void Dispose()
        {
            mainTask?.Stop();
            bearer.OnMyDestroy -= BearerDestroyed;
            fight.OnFightEnd -= FightEnded;
            bearer.Life.Forget(Dispose);
            // Rates are taken back only from a bearer that is still active and live.
            if (bearer.Active && bearer.IsLive()) Apply(default);
            statusDic.Remove(nFUnitInfo);
            fe.Value.Live()?.MyStop();
        }
    }
}
