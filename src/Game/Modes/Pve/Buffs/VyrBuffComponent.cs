/*
 * Keeps a list of the buffs on units, one VyrBuffData for each pair of unit and buff id. AddBuff
 * only records layers, level and quality; the next Run puts them on the unit. VyrBuffSystem calls
 * Run on every update, which counts the time down, brings the unit's status up to date, deals
 * damage at intervals and drops buffs that are over.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The buffs that monsters have given the player's units.</summary>
public sealed class VyrBuffComponent : TSComponent
{
    /// <summary>A buff on a unit.</summary>
    sealed class VyrBuffData(NFUnit unit, int id, BuffBaseData baseData)
    {
        readonly Lifetime life = unit.Life;
        readonly float[] intervalCountTimes = new float[baseData.buffInfos.Length];
        TSEntity? effect;
        /// <summary>
        /// currentLayer is what the buff should have, appliedLayers what the unit's status carries
        /// now; SetLayers closes the gap.
        /// </summary>
        int currentLayer, appliedLayers, level, quality;
        float countTime;

        public bool IsOn(NFUnit other, int otherId) => life.Alive && unit == other && id == otherId;

        public void Add(int level, int quality)
        {
            // The first layer always sets the time; later ones restart it only with addReset. With
            // a maxLayer of 3, a fourth giving leaves 3 layers.
            if (currentLayer == 0 || baseData.addReset) countTime = baseData.time;
            currentLayer = Math.Min(currentLayer + 1, Math.Max(1, baseData.maxLayer));
            this.level = Math.Max(this.level, level);
            this.quality = Math.Max(this.quality, quality);
        }

        /// <summary>Runs it for a tick; false when it is over.</summary>
        public bool Run(TSWorld world)
        {
            countTime -= TSWorld.baseUpdateTime;
            // A unit that is inactive, destroyed or hidden loses the buff at once, whatever time
            // is left.
            if (countTime <= 0 || !life.Alive || unit is not { Object.Active: true } || unit.GetInfo() is not { destroyed: false, hidden: false })
            {
                End(world);
                return false;
            }
            // appliedLayers is 0 only before the first SetLayers, so the effect is asked for just
            // once.
            if (appliedLayers == 0 && baseData.effectName.Length > 0) ShowEffect(world);
            SetLayers(currentLayer);
            for (var i = 0; i < intervalCountTimes.Length; i++)
                if (baseData.buffInfos[i].type == BuffType.SetHp) Hurt(world, baseData.buffInfos[i], ref intervalCountTimes[i]);
            return true;
        }

        void End(TSWorld world)
        {
            // The status is restored only while the unit's life lasts; the effect entity is
            // removed in either case.
            if (life.Alive) SetLayers(0);
            if (effect is not null) world.RemoveEntity(effect);
            effect = null;
        }

        void SetLayers(int layers)
        {
            if (layers == appliedLayers) return;
            foreach (var info in baseData.buffInfos)
            {
                if (info.type == BuffType.SetHp) continue;
                // The old layers come off in full before the new ones go on, so going from 2 to 3
                // layers removes 2 and adds 3.
                if (appliedLayers > 0) info.Apply(unit, appliedLayers, on: false);
                if (layers > 0) info.Apply(unit, layers, on: true);
            }
            appliedLayers = layers;
        }

        void ShowEffect(TSWorld world)
        {
            effect = world.CreateEntity(baseData.effectName, "", EntityType.Effect, unit.buffPos!.Object);
            if (effect is null) return;
            effect.Transform.LocalPosition = Vector3.Zero;
            effect.Transform.LocalScale = Vector3.One;
            effect.Object.Active = true;
        }

        void Hurt(TSWorld world, BuffBaseData.BuffInfo info, ref float wait)
        {
            // The wait starts at 0, so the first hit falls in the buff's first tick and later ones
            // follow the interval.
            if ((wait -= TSWorld.baseUpdateTime) > 0) return;
            wait = info.interval;
            if (unit is not NFHarmableUnit victim) return;
            // Damage grows with the layers: a value of 5 with 3 layers deals 15.
            world.Find<EndTaskComponent>()!.Harm(victim, NFHarmEvent.FromNobody(quality, level, NFTag.Create("ecsBuff"), info.value * currentLayer, victim));
        }
    }

    readonly List<VyrBuffData> buffs = [];

    public override void Load(TSEntity entity)
    {
        base.Load(entity);
        buffs.Clear();
    }

    /// <summary>Gives a unit a buff, or another layer of it.</summary>
    public void AddBuff(NFUnit targetUnit, int id, int level, int quality)
    {
        foreach (var known in buffs)
        {
            // A buff whose unit's life has ended doesn't match, so a new one is made instead of a
            // layer on the old.
            if (!known.IsOn(targetUnit, id)) continue;
            known.Add(level, quality);
            return;
        }
        if (!GamePara.pveBuffConfig.TryGetValue(id, out var row))
        {
            Log.Error($"存在错误的buffid {id}");
            return;
        }
        var buff = new VyrBuffData(targetUnit, id, row);
        buff.Add(level, quality);
        buffs.Add(buff);
    }

    /// <summary>Runs the buffs for a tick.</summary>
    public void Run(TSWorld world)
    {
        // Stepping back after a removal keeps the next buff from missing its tick.
        for (var i = 0; i < buffs.Count; i++)
            if (!buffs[i].Run(world)) buffs.RemoveAt(i--);
    }
}
