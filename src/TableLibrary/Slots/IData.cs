namespace DOzazuDezuded;

/// <summary>A slot of an item, whatever it holds.</summary>
public interface IData
{
    Type ValueType { get; }
    object? Value { get; set; }
    bool CanSet { get; }
    bool CanGet { get; }

    void Report(object sender, object? value);
}
