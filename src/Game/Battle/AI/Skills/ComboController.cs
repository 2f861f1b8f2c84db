namespace Keepfall.Game;

/// <summary>
/// Decides which skills a hero casts together. Its entries are the rows of "skillcombos" that the hero can play and its single damage and
/// unprompted skills. One of them is the target that fissions work towards.
/// </summary>
public sealed class ComboController : AIPart
{
    /// <summary>Combo ids lie below it, skill ids far above.</summary>
    public const int MAX_COMBO_ID = 1000;

    /// <summary>An entry is offered while none of its skills has more seconds of cooldown left.</summary>
    const float comboMaxWaitTime = 20, singleMaxWaitTime = 5;

    /// <summary>Only parents become the target; children are their smaller variants.</summary>
    readonly List<Entry> parents = [], children = [];

    int[] keySkillIDs = [];
    Entry? target;

    /// <summary>The target has been cast since it was chosen, so another may follow.</summary>
    public bool CanFission => target is not { UsedCount: 0 };

    /// <summary>The skills to cast now, in order; null for none.</summary>
    /// <param name="isForce">Casts even skills that the target is waiting for.</param>
    public int[]? GetCurrentRandomCombo(bool isForce)
    {
        // The opponent of the first tutorial fight has no fission, and casts nothing unprompted.
        if (Get<AIFission>() is not { } fission) return null;
        var usable = parents.Concat(children).DistinctBy(static entry => entry.Id).Where(IsUsable).ToList();
        Trace($"cd<{comboMaxWaitTime}秒的当前可用套路有：{string.Join(',', usable.Select(static entry => entry.Id))}");
        if (!fission.IsNotBan())
            return NFAITool.DrawAny(usable.Where(entry => !entry.IsCombo && !AISkillTool.IsSkillBan(aiData.OnPanel(entry.Id)!, aiRole)))?.Skills;
        if (target is { UsedCount: 0 } && IsOnPanel(target))
        {
            if (usable.Contains(target)) return Use(target);
            if (NFAITool.DrawAny(usable.Where(entry => !entry.Skills.Intersect(target.Skills).Any())) is { } other) return Use(other);
            if (!isForce && fission.fissionCount >= 1)
            {
                Trace("<color=darkblue>当前套路有问题，不允许释放！</color>");
                return null;
            }
        }
        return NFAITool.DrawAny(usable) is { } any ? Use(any) : null;
    }

    /// <summary>Draws a new target by weight, and makes it less likely the next time. Null for a hero with nothing to cast.</summary>
    public int[]? GetRandomFissionCombo()
    {
        target = NFAITool.DrawWeighted(parents, static entry => entry.Weight) ?? parents.FirstOrDefault();
        if (target is null)
        {
            Log.Info($"combo == null!, skills:{string.Join(',', aiRole.skillInfos.Select(static skill => skill.id))}");
            return null;
        }
        target.Weight *= keySkillIDs.Contains(target.Id) ? 1 : target.IsCombo ? .8f : IsActive(target.Id) && IsOriginal(target.Id) ? .25f : .5f;
        target.UsedCount = 0;
        return target.Skills;
    }

    /// <summary>An original skill that a fission gave up never comes back.</summary>
    public void DeleteUselessCombo(int originalSkillID)
    {
        parents.RemoveAll(entry => entry.Skills.Contains(originalSkillID));
        children.RemoveAll(entry => entry.Skills.Contains(originalSkillID));
        if (target?.Skills.Contains(originalSkillID) == true) target = null;
    }

    public bool IsCombosContainLegendSkill() => parents.Exists(entry => entry.IsCombo && entry.Skills.Contains(aiData.LegendSkillID));

    protected override void OnWake() => Init(aiRole.formation);

    protected override void Begin() => ListenToSkills(aiRole, use =>
    {
        if (use.skillId == target?.Id) target.UsedCount++;
    });

    static int[] Column(int comboId, string column) => Ids(GamePara.skillcombos.GetValueOrDefault(comboId).GetVal(column, ""), '|');

    static int[] Ids(string? text, char separator) => text.IsNullOrEmpty() ? [] : ZMethodTool.Split(text, separator, 0);

    static void Trace(string line)
    {
        if (New1v1AI.showDebug) Log.Info(line);
    }

    static int[] Use(Entry entry)
    {
        // Single skills are counted when the hero casts them.
        if (entry.IsCombo) entry.UsedCount++;
        Trace($"<color=darkblue>随机一个套路 = {entry.Id}</color>");
        return entry.Skills;
    }

    void Init(FightDataStruct.FormationData formation)
    {
        keySkillIDs = Ids(formation.key_skills, ',');
        var comboIDs = Ids(formation.skillcombo, '|') is { Length: > 0 } named ? named : GetComboIDs();
        parents.AddRange(EntriesOf([.. comboIDs, .. aiData.AllDamageSkillIDs, .. aiData.AllActiveSkillIDs]));
        children.AddRange(EntriesOf(comboIDs.SelectMany(static id => Column(id, "child"))));
    }

    /// <summary>The rows whose skills the hero owns, without those that are children of another.</summary>
    int[] GetComboIDs()
    {
        var owned = GamePara.skillcombos.Keys.Where(id => Array.TrueForAll(Column(id, "skills"), aiData.Owns)).ToArray();
        return [.. owned.Except(owned.SelectMany(static id => Column(id, "child")))];
    }

    /// <summary>Leaves out what the hero could never cast: waiting for it would stall both sequences and fissions.</summary>
    IEnumerable<Entry> EntriesOf(IEnumerable<int> ids) =>
        from id in ids.Distinct()
        let skills = id < MAX_COMBO_ID ? Column(id, "skills") : [id]
        where skills.Length > 1 || AISkillReleaseCondition.Of(id) != AISkillReleaseCondition.ConditionType.OwnShot
        where skills.Length > 0 && Array.TrueForAll(skills, skill => aiData.Owns(skill) && !AISkillReleaseCondition.IsNeverCast(skill))
        where skills.Sum(skill => aiRole.GetSkillInfo(skill, 0)!.cost) <= aiRole.energyMaxDefault
        select new Entry(id, skills) { Weight = WeightOf(id) };

    float WeightOf(int id) => keySkillIDs.Contains(id) ? 800 : id < MAX_COMBO_ID ? 25 : !IsActive(id) ? 100 : IsOriginal(id) ? 400 : 200;

    static bool IsActive(int skillId) => SkillTypeCollection.activeReleaseSkillIDs.Contains(skillId);

    bool IsOriginal(int skillId) => aiData.OriginalSkillIDs.Contains(skillId);

    bool IsOnPanel(Entry entry) => Array.TrueForAll(entry.Skills, id => aiData.OnPanel(id) is not null);

    bool IsUsable(Entry entry) =>
        Array.TrueForAll(entry.Skills, id => aiData.OnPanel(id) is { } skill
            && AISkillTool.GetLeftCD(skill) <= (entry.Skills.Length > 1 ? comboMaxWaitTime : singleMaxWaitTime));

    sealed class Entry(int id, int[] skills)
    {
        public float Weight;

        /// <summary>Since it last became the target.</summary>
        public int UsedCount;

        public int Id => id;

        public int[] Skills => skills;

        public bool IsCombo => id < MAX_COMBO_ID;
    }
}
