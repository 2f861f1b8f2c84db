namespace DOzazuDezuded;

/// <summary>The slot for a value of type U under the attribute interface K. Reading and writing it directly checks nothing and tells nobody.</summary>
public interface IData<K, U> : IData
{
    U? Data { get; set; }

    /// <summary>Takes the holder and the new value.</summary>
    Action<object, U?>? OnDataChange { get; set; }

    Type IData.ValueType => typeof(U);
    bool IData.CanSet => IDataAbleStatus<K, U>.CanSet;
    bool IData.CanGet => IDataAbleStatus<K, U>.CanGet;

    object? IData.Value
    {
        get => Data;
        set => Data = value is null ? default : (U)value;
    }

    void IData.Report(object sender, object? value) => OnDataChange?.Invoke(sender, (U?)value);
}
