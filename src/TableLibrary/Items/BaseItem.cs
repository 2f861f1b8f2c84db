using System.Collections.Concurrent;
using System.Reflection;

namespace DOzazuDezuded;

/// <summary>
/// A thing of a world that designers write. Its data lie in slots, one for each <see cref="SlotAttribute"/> of the attribute interfaces that its class
/// implements, and whoever registers with a slot hears of its changes.
/// </summary>
public abstract partial class BaseItem : IItemType, IFinalType, IItemMsg, IData<IID, int>
{
    const int NoID = -1;

    /// <summary>The ids in use.</summary>
    static readonly HashSet<int> _ID_HS = [];

    /// <summary>The slots of each class of items: their attribute interface and their value's type.</summary>
    static readonly ConcurrentDictionary<Type, (Type Attribute, Type Value)[]> declared = [];

    readonly Dictionary<Type, IData> slots = [];

    /// <summary>While it is written or read, its id is taken as it comes.</summary>
    bool serializing;
    int _ID = NoID;
    Action<object, int>? idChanged;

    protected BaseItem()
    {
        // Every item has an id, but isn't itself one of the things that IID stands for.
        slots.Add(typeof(IData<IID, int>), this);
        foreach (var (attribute, value) in declared.GetOrAdd(GetType(), FindSlots))
            slots.Add(SlotType(attribute, value), (IData)Create(typeof(Slot<,>).MakeGenericType(attribute, value)));
        Find<IFinalType, SType>()!.Data = GetType();
    }

    public ItemTypeEnum? ItemType
    {
        get => GetData<IItemType, ItemTypeEnum>();
        set => SetData<IItemType, ItemTypeEnum>(value, throwError: false);
    }

    /// <summary>The item's class.</summary>
    public Type Type => GetData<IFinalType, SType>().Type!;

    Action<object, int>? IData<IID, int>.OnDataChange
    {
        get => idChanged;
        set => idChanged = value;
    }

    int IData<IID, int>.Data
    {
        get => _ID;
        set
        {
            if (!serializing)
            {
                if (_ID != NoID && value != _ID) throw new InvalidOperationException("BaseItem的ID不可更改");
                if (_ID == NoID && !_ID_HS.Add(value)) throw new InvalidOperationException("BaseItem不可设置重复的ID");
            }
            _ID = value;
        }
    }

    /// <summary>Frees all ids.</summary>
    public static void Init() => _ID_HS.Clear();

    /// <summary>The id under which a type is stored; a new type gets the next one.</summary>
    public static short GetDataTypeID(TypeIds ids, Type type)
    {
        if (ids.TryGetValue(type, out var id)) return id;
        id = ids.Count == 0 ? (short)0 : checked((short)(ids.Values.Max() + 1));
        ids.Add(type, id);
        return id;
    }

    static Type SlotType(Type attribute, Type value) => typeof(IData<,>).MakeGenericType(attribute, value);

    static IEnumerable<SlotAttribute> SlotsOf(Type attribute) => attribute.GetCustomAttributes<SlotAttribute>(inherit: false);

    static (Type, Type)[] FindSlots(Type item) =>
        [.. item.GetInterfaces().SelectMany(attribute => SlotsOf(attribute).Select(slot => (attribute, slot.ValueType)))];
}
