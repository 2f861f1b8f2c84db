/*
 * Adds a typed value to a skill and stores it through WriteOwn and ReadOwn; Attack still has to be
 * overridden.
 */
namespace DOzazuDezuded;

/// <summary>A skill with data of its own.</summary>
public class SkillBaseData<V> : SkillBaseData
{
    public V? Data;

    public SkillBaseData()
    {
    }

    public SkillBaseData(V data, ItemTypeEnum skillType) : base(skillType) => Data = data;

    protected override byte[] WriteOwn(TypeIds ids) => SerializeBaseTypeData(Data, ids);

    protected override void ReadOwn(byte[] payload, ref int position, TypesById types) => Data = ReadValue<V>(payload, ref position, types);
}
