namespace Keepfall.Game;

/// <summary>A variable for any object. Once it has a type, by its definition or its first value, others are converted.</summary>
public sealed class NFCL_CustomObj : NFCollecterSetable<object?>
{
    [NFTypeName] public string? elementType;

    object? vals;
    Type? valsType;

    public override object? GetVal() => vals ??= Empty();

    public override void SetVal(object? value)
    {
        valsType ??= value?.GetType();
        try
        {
            vals = value is null ? Empty() : ValueConversion.Convert(value, valsType!);
        }
        catch (Exception)
        {
            Log.Error($"NFCL_CustomObj设置的值与类型不符:{value!.GetType().Name}--->{valsType!.Name}");
            throw;
        }
    }

    /// <summary>Takes the type of the value.</summary>
    public override void SetValInit(object? value)
    {
        valsType = value?.GetType() ?? valsType;
        SetVal(value);
    }

    protected override void Reset()
    {
        vals = null;
        valsType = elementType.IsNullOrEmpty() ? null
            : HashtableTool.StringToType(elementType) ?? throw new QelException("NFCL_CustomObj传入的数据类型无法构建:" + elementType);
    }

    object? Empty() => valsType?.IsValueType == true ? QelCreater.CreateInstance(valsType) : null;
}
