using DOzazuDezuded;

namespace Keepfall.Game;

/// <summary>A cell that names a scene object. It stores only a number, under which the table's <see cref="TableDataInfo"/> knows the object.</summary>
public sealed class SSceneObject : ISerializeable
{
    public const int Nowhere = -1;

    /// <summary>Shared by all cells that name nothing. It never changes.</summary>
    public static readonly SSceneObject Default = new() { isDefault = true };

    bool isDefault;
    SceneObject? known;

    public int index { get; private set; } = Nowhere;

    public Func<SceneObject?, int>? GetIndexFunc { get; set; }
    public Func<int, SceneObject?>? GetSceneObjectFunc { get; set; }

    public SceneObject? target
    {
        get => isDefault ? null : known ??= GetSceneObjectFunc?.Invoke(index);
        set
        {
            if (isDefault) return;
            known = value;
            ResetIndex();
        }
    }

    /// <summary>Asks again for the object's number, which changes when the list is tidied.</summary>
    public void ResetIndex()
    {
        if (!isDefault && GetIndexFunc is { } find) index = find(known);
    }

    public byte[] _Serialize(Dictionary<Type, short> ids) => isDefault ? [] : BitConverter.GetBytes(index);

    public object _UnSerialize(byte[] payload, Dictionary<short, Type?> types)
    {
        if (payload.Length < sizeof(int)) return Default;
        index = BitConverter.ToInt32(payload);
        return this;
    }
}
