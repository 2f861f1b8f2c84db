using System.Reflection;

namespace DOzazuDezuded;

/// <summary>What the general operations of items may do with a slot.</summary>
public static class IDataAbleStatus<K, U>
{
    static readonly SlotAttribute? declared = typeof(K).GetCustomAttributes<SlotAttribute>(inherit: false).FirstOrDefault(slot => slot.ValueType == typeof(U));

    public static bool CanSet => declared?.CanSet ?? true;
    public static bool CanGet => declared?.CanGet ?? true;
}
