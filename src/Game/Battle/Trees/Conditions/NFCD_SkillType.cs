namespace Keepfall.Game;

/// <summary>A skill is of one of several types.</summary>
public sealed class NFCD_SkillType : NFCondition
{
    public enum SkillType
    {
        普通攻击,
        大招,
        通用技能,
        源生技能,
        裂变技能,
    }

    /// <summary>Indexed by the skill table's "category" column.</summary>
    static readonly SkillType?[] categories = [null, SkillType.源生技能, SkillType.裂变技能, SkillType.大招, SkillType.普通攻击, SkillType.通用技能];

    /// <summary>0 stands for a normal attack.</summary>
    [NFReads<int>(Needed = true)] public string skillID = "";

    [NFParam] public List<SkillType> containsType = [];

    (int Id, SkillType? Type) last;

    public override bool GetResult()
    {
        var id = nfActionTree.GetP<int>(skillID);
        if (id == 0) return containsType.Contains(SkillType.普通攻击);
        if (id != last.Id) last = (id, categories.ElementAtOrDefault(GamePara.GetSkillConfig(id, canNull: true).GetVal("category", 0)));
        return last.Type is { } type && containsType.Contains(type);
    }
}
