/*
 * Holds a skill's title, kind and rate, which WriteCommon and ReadCommon store in the same order.
 * AnimateItem.Attack picks a skill by its kind and calls its Attack.
 */
namespace DOzazuDezuded;

/// <summary>A skill of an animated item. It equals only itself.</summary>
public class SkillBaseData : TypedRecord<SkillBaseData>
{
    public float skillAttackRate;

    public SkillBaseData() : this(ItemTypeEnum.PlayerAtk)
    {
    }

    public SkillBaseData(ItemTypeEnum skillType) => SkillType = skillType;

    public string Title { get; set; } = "";
    public ItemTypeEnum SkillType { get; set; }

    /// <summary>
    /// Throws here, so a skill that is to be used needs a subclass that overrides it.
    /// </summary>
    public virtual void Attack(IAttack attacker) => throw new NotImplementedException("请在SkillBaseData<T>的子类重写实现攻击");

    protected override byte[] WriteCommon(TypeIds ids) => SerializeElements((object[])[Title, SkillType, skillAttackRate], ids);

    protected override void ReadCommon(byte[] payload, ref int position, TypesById types)
    {
        Title = ReadText(payload, ref position);
        SkillType = ReadValue<ItemTypeEnum>(payload, ref position, types);
        skillAttackRate = Read<float>(payload, ref position);
    }
}
