/*
 * Reads the level's buffset bits and strengthens the castle parts of the core's own team and the
 * servants that its casters make. BuffSet cuts the parts' intervals at once; one step later it
 * does so for newcomers and also raises attack and health. What a part or caster makes is
 * strengthened as it appears, through the creation event that WhenMaking listens to. Casters reach
 * SetBuff_Servant later and depend on buffset having been read by then.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>How the enemy's core strengthens the parts and casters of its side.</summary>
public sealed partial class NFActionMount_CastleCore
{
    /// <summary>Bits of the level's "buffset".</summary>
    const int Buff_HuoPao = 1, Buff_Servant = 2, Buff_Arrow = 4, Buff_Defence = 8;

    const string Cannon = "火炮插件", Crossbow = "弓弩插件";

    /// <summary>Parts whose intervals are cut already.</summary>
    readonly HashSet<NFUnitInfo> addBuffCDHs = [];

    int buffset;

    void BuffSet()
    {
        buffset = castleCoreData.GetVal("buffset", 0);
        foreach (var part in OwnParts()) Hasten(part);
        // Parts that come in the same step are strengthened too.
        After(QelFixedUpdateManager.deltaTime, () =>
        {
            foreach (var part in OwnParts())
            {
                Hasten(part);
                // Unlike the intervals, attack and health have no guard against repetition, so
                // they are raised in this one delayed pass only.
                if (Has(part, Buff_HuoPao, Cannon)) StrengthenShots(part, Buff("buff_huopao", 0));
                // The order differs between the lists: buff_huopao has attack first and interval
                // second, buff_arrow the reverse.
                if (Has(part, Buff_Arrow, Crossbow)) StrengthenShots(part, Buff("buff_arrow", 1));
                if (Has(part, Buff_Defence, "防御插件")) RaiseHealth(part, Buff("buff_defence", 0));
            }
        });
    }

    NFHarmableUnit[] OwnParts() => [.. unit.team!.servants.Where(static servant => servant.tags?.HasTag(CastleCoreController.PartTag) == true)];

    bool Has(NFHarmableUnit part, int bit, string tag) => (buffset & bit) != 0 && part.tags!.HasTag(tag);

    /// <summary>
    /// A list that is too short yields a share of 0, which changes nothing.
    /// </summary>
    float Buff(string name, int index) => Need<List<float>>(name)!.ElementAtOrDefault(index);

    /// <summary>Cuts a part's intervals, once.</summary>
    void Hasten(NFHarmableUnit part)
    {
        if (!addBuffCDHs.Add(part.GetInfo()!)) return;
        if (Has(part, Buff_HuoPao, Cannon)) Cut(Buff("buff_huopao", 1));
        if (Has(part, Buff_Arrow, Crossbow)) Cut(Buff("buff_arrow", 0));

        void Cut(float share)
        {
            // A share of .2 turns 5 seconds into 4. A part with both tags is cut by both shares in
            // turn.
            foreach (var interval in (string[])["startinterval", "eachtimeinterval"])
                if (part.HasP(interval)) part.SetP(interval, part.GetP<float>(interval) * (1 - share));
        }
    }

    /// <param name="attack">Share added to the attack of everything that the part makes.</param>
    void StrengthenShots(NFUnit part, float attack) => WhenMaking(part, made => made.AddPRateAdd(NFUnit.StatusType.ATTACK, attack));

    /// <summary>Servants that the caster makes are healthier, and recover when they are badly hurt.</summary>
    void SetBuff_Servant(NFServant caster) => WhenMaking(caster, made =>
    {
        if (made is not NFServant servant) return;
        RaiseHealth(servant, Buff("buff_servant", 0));
        servant.Life.Run(servant, WaitCreateServantHPTask(servant));
    });

    IEnumerator WaitCreateServantHPTask(NFServant servant)
    {
        var (below, interval, share) = (Buff("buff_servant", 1), Buff("buff_servant", 2), Buff("buff_servant", 3));
        var waited = 0f;
        while (true)
        {
            yield return null;
            // Time counts only while health is below the limit, and what has been counted is kept
            // when the servant rises above it.
            if (servant.hp / servant.maxHp >= below || (waited += QelFixedUpdateManager.deltaTime) <= interval) continue;
            waited = 0;
            Harm(servant, -servant.maxHp * share);
        }
    }

    static void RaiseHealth(NFHarmableUnit unit, float share)
    {
        unit.maxHp *= 1 + share;
        // Follows the new maximum, so the unit is also filled up: 100 with a share of .5 becomes
        // 150 of 150.
        unit.hp = unit.maxHp;
    }

    void WhenMaking(NFUnit maker, Action<NFUnit> strengthen)
    {
        var record = maker.GetInfo()!;
        While(maker, () => record.OnCreatorCreateUnit += Made, () => record.OnCreatorCreateUnit -= Made);

        void Made(NFCreateUnitEvent creation)
        {
            if (creation.createUnit?.unit.Live() is { } made) strengthen(made);
        }
    }
}
