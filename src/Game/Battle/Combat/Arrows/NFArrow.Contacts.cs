namespace Keepfall.Game;

/// <summary>
/// What a projectile does to the units that it touches: it damages them. Passing through one lowers the projectile's penetration by the unit's
/// hardness, and its health by the same share.
/// </summary>
public partial class NFArrow
{
    /// <summary>The property that scales its damage, by the first of these tags that the touched unit has.</summary>
    static readonly (string Tag, string Rate)[] attackRates =
        [(MY_TAG, "attarrowrate"), ("stage", "attstagerate"), (NFServant.MY_TAG, "attservantrate"), ("role", "attackrolerate"), ("enemy", "attackrolerate")];

    /// <summary>The parsed "harmtags" texts; hits take clones.</summary>
    static readonly Dictionary<string, NFTag> harmTags = [];

    /// <summary>The self-damage from penetration stays on this client.</summary>
    public bool ignoreHarmSync;

    /// <summary>Seconds after <c>Init</c> during which contacts are queued.</summary>
    public float waitColliderTime;

    /// <summary>Tags of units that it doesn't damage, that cost it no penetration, and that destroy it.</summary>
    public readonly List<string> ignoreHarmTags = [], ignorePeneTags = [], destroyTags = [];

    /// <summary>Arrows of one volley share it and pass through each other.</summary>
    [RunTime] public string? groupId;

    /// <summary>It has destroyed itself on a contact. Until it is gone it still deals damage.</summary>
    [RunTime] public bool isDes;

    /// <summary>The highest penetration it has had, which corresponds to its full health.</summary>
    [RunTime] public float defaultPenetration = 1;

    /// <summary>The queued contacts, each with the record of the unit that was touched.</summary>
    readonly Queue<(NFCollider Collider, NFUnitInfo? Unit)> colliders = [];

    float startFrameTime;

    static float FightSeconds => NFFightSync.current?.startCountdown ?? 0;

    bool Holding => FightSeconds < startFrameTime + waitColliderTime;

    public override void CollideTrigger(NFCollider collider)
    {
        colliders.Enqueue((collider, collider.Owner?.GetInfo()));
        if (!Holding) TriggerCollider();
    }

    /// <summary>Raises the queued contacts in order.</summary>
    public void TriggerCollider()
    {
        // Skip units that are gone: the pool may have reused their colliders.
        while (colliders.TryDequeue(out var held))
            if (held.Unit?.unit is not null) base.CollideTrigger(held.Collider);
    }

    void ReadContactRules()
    {
        defaultPenetration = 0;
        Read(ignoreHarmTags, "ignoreHarmTags");
        Read(ignorePeneTags, "ignorePeneTags");
        Read(destroyTags, "destroyTags");
        ignoreHarmTags.Add("忽视箭矢");

        void Read(List<string> list, string name)
        {
            list.Clear();
            if ((HasCollecter(name) ? GetP<List<string>>(name) : HashtableTool.ToList<string>(info[name])) is { } given) list.AddRange(given);
        }
    }

    void ArrowCollide(NFCollideEvent contact)
    {
        if (info.GetVal("isMonster", false) || contact.target is not { tags: { } marks } target) return;
        var (noHarm, noPenetration) = Ignores(target, marks);
        var penetration = GetP<int>("penetration");
        if (NeedLog()) Trace($"碰到{FightLog.GetNameByTemplateId(target.templateId!)} penetration:{penetration}");
        defaultPenetration = MathF.Max(defaultPenetration, penetration) is not 0 and var most ? most : 1;
        if (penetration <= 0 && !isDes)
        {
            Break(target);
            return;
        }
        if (!noHarm && Allows("canharm") && target is NFHarmableUnit victim) Strike(victim, marks);
        if (!noPenetration && Allows("canpenetration") && !RisesThroughGround(target)) Penetrate(target, penetration);
        if (!isDes && marks.HasTags(destroyTags)) Break(target);
    }

    (bool Harm, bool Penetration) Ignores(NFColliderUnit target, NFTag marks)
    {
        if (marks.HasTag("PVP核心")) return (false, false);
        if (!groupId.IsNullOrEmpty() && target is NFArrow other && other.groupId == groupId) return (true, true);
        if (ExplorationRates.On && NewPveManager.isCross && marks.HasTag("底座")) return (true, true);
        return (marks.HasTags(ignoreHarmTags), marks.HasTags(ignorePeneTags));
    }

    bool Allows(string variable) => !HasCollecter(variable) || GetP<bool>(variable);

    void Strike(NFHarmableUnit victim, NFTag marks)
    {
        var amount = GetP<float>("attack") * (AttackRateName(marks) is { } rate ? GetP<float>(rate) : 1);
        if (!HasCollecter("hitUnitList")) CreateOrSetP<NFCL_CustomUnitList, List<NFUnitInfo>?>("hitUnitList", null);
        GetP<List<NFUnitInfo>>("hitUnitList")!.Add(victim.GetInfo()!);
        var text = GetP<string>("harmtags") ?? "";
        if (!harmTags.TryGetValue(text, out var kinds)) harmTags[text] = kinds = NFTag.Create(text);
        victim.Harm(NFHarmEvent.Create(quality, lv, kinds.Clone(), amount, this, victim));
    }

    /// <summary>The property that scales contact damage to a unit with these tags; null for none.</summary>
    public static string? AttackRateName(NFTag marks)
    {
        foreach (var (tag, rate) in attackRates)
            if (marks.HasTag(tag)) return rate;
        return null;
    }

    /// <summary>An arrow that points upward passes the ground for free, and both forget the contact so that it can begin again.</summary>
    bool RisesThroughGround(NFColliderUnit target)
    {
        if (target is not NFStage stage || stage.team?.downs.Contains(stage) != true) return false;
        if (team?.type is not (TeamType.Left or TeamType.Right) || Transform.Right.Y <= 1e-5f) return false;
        nfCollider.hasTriggers.Remove(stage.nfCollider);
        stage.nfCollider.hasTriggers.Remove(nfCollider);
        return true;
    }

    void Penetrate(NFColliderUnit target, int penetration)
    {
        var hardness = target.info.GetVal("hardness", 0);
        if (penetration - hardness < 1 && !isDes)
        {
            Break(target);
            return;
        }
        info["penetration"] = Boxes.Of(penetration - hardness);
        if (hardness / defaultPenetration * maxHp is > 0 and var wear)
            Harm(NFHarmEvent.Create(quality, lv, null, wear, this, this, ignoreHarmSync: ignoreHarmSync, arrowPeneFromUnitInfo: target.GetInfo()));
    }

    void Break(NFColliderUnit target)
    {
        hp = 0;
        isDes = true;
        DestroySelf(target.GetInfo());
    }
}
