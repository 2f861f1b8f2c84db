/*
 * Counts goods by type for an animate item and stores the counts behind the base's own data.
 */
namespace DOzazuDezuded;

public class PlayerBaseItem : AnimateItem
{
    /// <summary>How many of each kind of goods; none until the first.</summary>
    SDict<ItemTypeEnum, int>? goodsDic;

    /// <summary>
    /// A type whose count fell to 0 is still listed.
    /// </summary>
    public ItemTypeEnum[] AllGoodsType => goodsDic?.Keys.ToArray() ?? [];

    public int GetGoodsCount(ItemTypeEnum type) => goodsDic?.GetValueOrDefault(type) ?? 0;

    public void AddGoods(ItemTypeEnum type, int count) => (goodsDic ??= [])[type] = GetGoodsCount(type) + count;

    public void DeleteGoods(ItemTypeEnum type, int count)
    {
        // Taking 5 from 2 leaves 0, and a type never held gets no entry.
        if (goodsDic?.ContainsKey(type) == true) goodsDic[type] = Math.Max(0, goodsDic[type] - count);
    }

    protected override void _Collide(CollideEvent collision)
    {
    }

    protected override byte[] Serialize(TypeIds ids) => SerializeAppendData(base.Serialize(ids), ids, goodsDic);

    protected override void UnSerialize(byte[] payload, ref int position, TypesById types)
    {
        // The base reads first because its bytes come first; it moves position to the goods.
        base.UnSerialize(payload, ref position, types);
        goodsDic = (SDict<ItemTypeEnum, int>?)UnSerializeAppedData(payload, ref position, types, typeof(SDict<ItemTypeEnum, int>))[0];
    }
}
