/*
 * Holds the settings of an enemy's behaviour and stores them as one run of values without names or
 * marks. _UnSerialize must therefore read the fields in the very order in which _Serialize lists
 * them.
 */
namespace DOzazuDezuded;

/// <summary>How an enemy behaves. It equals only itself.</summary>
public sealed class AIActionData : ISerializeable
{
    public ItemTypeEnum AIType = ItemTypeEnum.Enemy;
    public float followDis;
    public int maxParticipate;
    public float avoidRate;

    /// <summary>By hit points, how often each kind of skill is used.</summary>
    public SDict<float, SDict<ItemTypeEnum, float>> hpToSkillAndRateDic = [];

    public byte[] _Serialize(TypeIds ids) => SerializeElements((object[])[AIType, followDis, maxParticipate, avoidRate, hpToSkillAndRateDic], ids);

    public object _UnSerialize(byte[] payload, TypesById types)
    {
        var position = 0;
        AIType = ReadValue<ItemTypeEnum>(payload, ref position, types);
        // Plain numbers are read directly, while the kind and the nested dictionary go through
        // ReadValue, which also takes the type table.
        followDis = Read<float>(payload, ref position);
        maxParticipate = Read<int>(payload, ref position);
        avoidRate = Read<float>(payload, ref position);
        hpToSkillAndRateDic = ReadValue<SDict<float, SDict<ItemTypeEnum, float>>>(payload, ref position, types);
        return this;
    }
}
