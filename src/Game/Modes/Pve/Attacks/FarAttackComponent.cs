namespace Keepfall.Game;

/// <summary>A monster that shoots.</summary>
public sealed class FarAttackComponent : TSComponent
{
    /// <summary>One kind of shooting.</summary>
    public sealed class FarPlayBaseInfo : PlayAnimBaseInfo
    {
        public readonly AttackTrail trail;

        /// <summary>The row of the projectile.</summary>
        public readonly int summonId;
        readonly float createTime;

        /// <summary>Projectiles made in the present attack.</summary>
        public int createCount;

        /// <summary>Seconds until the next one.</summary>
        float wait;

        /// <param name="values">Flight, animation, projectile, delay, action, order, and 1 for standing still.</param>
        public FarPlayBaseInfo(string[] values, AttackTrail trail, int index)
        {
            this.trail = trail;
            (animName, summonId, createTime, actionName) = (values[1], values[2].GetStrVal(0), values[3].GetStrVal(0f), values[4]);
            animAttackOrderType = (AnimAttackOrderType)values[5].GetStrVal(0);
            stopMoveAttack = values.ElementAtOrDefault(6) == "1";
            conditionClassType = ConditionClassType.Far;
            this.index = index;
        }

        public bool isCreateFar => createCount >= trail.count;

        public override void Begin() => (createCount, wait) = (0, createTime);

        /// <summary>Whether the next projectile leaves. Call it once a tick.</summary>
        public bool Shoots()
        {
            if ((wait -= TSWorld.baseUpdateTime) > 0) return false;
            wait = trail.intervalTime;
            return true;
        }
    }

    public Transform attackOriginal = null!;
    public readonly List<FarPlayBaseInfo> farAttackInfoList = [];

    public override void Load(TSEntity entity)
    {
        base.Load(entity);
        attackOriginal = entity.GetTargetPosByType(PosType.Attack);
        farAttackInfoList.Clear();
    }

    /// <param name="data">The attacks, separated by |, their values by commas. One with an unknown flight is left out.</param>
    public void SetAttackInfoData(string data)
    {
        foreach (var text in data.Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            var values = text.Split(',');
            if (values.Length < 6) throw new FormatException($"a far attack has six or seven values, not \"{text}\"");
            if (GamePara.pveAttackTrail.TryGetValue(values[0].GetStrVal(0), out var trail)) farAttackInfoList.Add(new(values, trail, farAttackInfoList.Count));
        }
    }
}
